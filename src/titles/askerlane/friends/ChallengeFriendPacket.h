#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/values/Json.h"
#include "engine/values/TimeSpan.h"

// A quiz that a friend is to beat, as it travels in a link and lies on the game server.
struct ChallengeFriendPacket {
  std::string category;
  std::string subcategory;
  TimeSpan timespan;  // that the challenger took for all answers
  int difficultyLevel = 0;
  std::vector<std::string> questionIDs;  // those answered right
  std::string challengerSupportId;

  std::string Serialize() const;
  // Anybody can write one: none unless it asks questions that we have, of one subject and not too many.
  static std::optional<ChallengeFriendPacket> Read(const std::string& text);
};
