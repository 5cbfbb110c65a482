#pragma once

#include "engine/objects/Callback.h"
#include "engine/values/Json.h"

struct Guild;
struct Profile;

// What the game asks the leagues' server, one request after the other. The data controller sees each reply before the
// caller does. A refusal goes to the manager, and to `failed`; the caller's callback hears only of success.
class LeaguesServerController : public Tracked {
 public:
  using OnReply = Callback<const Json&>;

  void InitialRequest(OnReply done, Action failed);
  void ContributePoints(const Profile& me, int points, OnReply done, Action failed);
  void UpdateUserInfo(const Profile& me);
  void GetOtherGuild(const Profile& me, int club, OnReply done);
  void GetEligibleGuildsToJoin(OnReply done);
  void GetGuildsInMyTier(int club, OnReply done);
  void JoinGuild(int club, OnReply done, Action failed);
  void RemoveGuildMember(const Profile& me, int member, OnReply done, Action failed);

 private:
  enum class RequestType { Get, Post, Put, Delete };
  void DoRequest(RequestType type, const std::string& path, Json parameters, OnReply done = {}, Action failed = {});
  static void TellWhatIsNew(const Json& reply);
};
