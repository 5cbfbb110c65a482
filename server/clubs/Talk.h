#pragma once

#include "server/clubs/League.h"

// What a club's members write to each other, and what has happened there.
class Talk {
 public:
  Talk(Call& call, const League& league, int64_t club) : call(call), league(league), club(club) {}

  // A player's own line. Somebody may answer. False for who writes faster than anybody can read.
  bool Say(const League::Member& player, const std::string& text);
  // Such as "joined", with what is to be told about it; of nobody for what the club has done.
  void Happened(const League::Member& who, const std::string& what, Json values = Json::Object(), double time = -1);

  // The last hundred, the newest at the end: "name:text" and "|news", or "name|news". The chat's answer also tells each
  // speaker's id, as anybody may take any name.
  Json Chat();
  Json Log() const;

  void Forget();  // all of it

 private:
  void Chatter(const League::Club& now);
  using Claim = std::pair<std::string, Json>;  // an occasion of chat.txt, and what stands in its braces
  std::vector<Claim> Claims(double time) const;
  void Remark(double time, int order);
  void Write(double time, const League::Member& speaker, const std::string& what, const std::string& text, Json values);
  int64_t Turn(const std::string& what);
  bool SomebodyWrites(double time, const std::string& about, const std::string& what, Json values);
  std::string Fill(const Json& line) const;

  Call& call;
  const League& league;
  int64_t club;
};
