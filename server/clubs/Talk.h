#pragma once

#include "server/clubs/League.h"

// What a club's members write to each other, and what has happened there.
class Talk {
 public:
  Talk(Call& call, const League& league, int64_t club) : call(call), league(league), club(club) {}

  // A player's own line. Somebody may answer.
  void Say(const League::Member& player, const std::string& text);
  // Such as "joined", with what is to be told about it; of nobody for what the club has done.
  void Happened(const League::Member& who, const std::string& what, Json values = Json::Object(), double time = -1);

  // The last hundred, the newest at the end: "name:text" and "|news", or "name|news".
  Json Chat();
  Json Log() const;

 private:
  void Chatter(const League::Club& now);
  using Claim = std::pair<std::string, Json>;  // an occasion of chat.txt, and what stands in its braces
  std::vector<Claim> Claims(double time) const;
  void Remark(double time, int order);
  void Write(double time, const std::string& speaker, const std::string& what, const std::string& text,
             const Json& values);
  bool SomebodyWrites(double time, const std::string& about, const std::string& what, Json values);
  std::string Fill(const Json& line) const;

  Call& call;
  const League& league;
  int64_t club;
};
