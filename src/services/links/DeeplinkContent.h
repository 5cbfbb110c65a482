#pragma once

#include <string>
#include <vector>

#include "economy/ConsumableAmountPair.h"
#include "engine/values/Json.h"
#include "services/links/DeeplinkAction.h"

// What a link says, read and checked. Anybody can write one, so each value must make sense.
struct DeeplinkContent {
  // Throws std::invalid_argument for one that must not be followed, as it is broken or too old.
  explicit DeeplinkContent(const DeeplinkAction& action);

  std::string oneTimeKey;        // a link that has one counts once
  std::string notificationType;  // by which analytics know a reminder
  std::string openUrl;
  std::string inviteCode;
  bool scene = false;  // into the player's level
  int miniGame = 0;    // from 1
  bool hint = false;
  bool dailyChallenge = false;
  Json challengeFriend;  // a quiz that a friend has sent, as its title wrote it; null for none
  bool noAds = false;
  int noAdsDuration = 0;                             // seconds; 0 for ever
  std::vector<ConsumableAmountPair> currentRewards;  // for which a window comes
  Json trackingData;
};
