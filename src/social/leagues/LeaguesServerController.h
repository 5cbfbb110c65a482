#pragma once

#include "engine/objects/Callback.h"
#include "engine/values/Json.h"
#include "social/leagues/Guild.h"

// What the game asks the leagues' server, one request after the other. The data controller sees each reply before the
// caller does. A refusal goes to the manager, and to `failed`; the caller's callback hears only of success.
class LeaguesServerController : public Tracked {
 public:
  using OnReply = Callback<const Json&>;

  bool wasRefused = false;                       // the last failure was the server's decision, and not a lost answer
  static std::string Reason(const Json& reply);  // why it refuses; empty when there was no answer

  void InitialRequest(OnReply done, Action failed);
  void UpdateUserInfo(const Profile& me, Action done);

  void ContributePoints(const Profile& me, int points, OnReply done, Action failed);
  // What is asked again under the same name counts once: an answer may have got lost.
  void ContributeCoins(const Profile& me, const Decimal& coins, const std::string& name, Action done, Action failed);
  void ContributeMultiplier(const Profile& me, const Decimal& step, const Decimal& cost, const std::string& name,
                            Action done, Action failed);

  void GetOtherGuild(const Profile& me, int club, OnReply done);
  void GetEligibleGuildsToJoin(OnReply done);
  void GetGuildsByName(const std::string& query, OnReply done);
  void GetGuildsInMyTier(int club, OnReply done);
  void GetGuildsInThisTier(int tier, OnReply done);
  void GetMyGuildInvites(const Profile& me, OnReply done);

  void CreateGuild(const GuildCharter& club, const Decimal& cost, Action done, Action failed);
  void UpdateGuildInfo(const Profile& me, const GuildCharter& club, Action done, Action failed);
  void JoinGuild(int club, Action done, Action failed);
  void JoinPrivateGuild(int club, Action done, Action failed);
  void ConsumeClubInvite(const Profile& me, int club, bool accepted, Action done, Action failed);
  void RemoveGuildMember(const Profile& me, int member, Action done, Action failed);
  void AnswerInviteRequest(const Profile& me, int request, bool accepted, OnReply done, Action failed);
  void AppointMember(const Profile& me, int member, bool coLeader, Action done, Action failed);

  void GetGuildChat(const Profile& me, OnReply done);
  void GetGuildLog(const Profile& me, OnReply done);
  void SendChat(const Profile& me, const std::string& message, const std::string& name, OnReply done, Action failed);

 private:
  enum class RequestType { Get, Post, Put, Delete };
  void DoRequest(RequestType type, const std::string& path, Json parameters, OnReply done = {}, Action failed = {});
  static void TellWhatIsNew(const Json& reply);
};
