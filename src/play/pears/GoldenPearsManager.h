#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/values/Json.h"

// What a grant of golden pears tells beside its amount.
struct PearGrant {
  bool ignoreSubscriptionBonus = false;  // the amount has it already
  bool skipTrack = false;                // analytics hears of it in another way
  std::string subSource;
  Json properties;  // more for analytics
};

// The way in which features grant golden pears, the currency for playing well.
class GoldenPearsManager {
 public:
  // `source` names the reason for analytics; without one nothing is reported.
  static void AwardPear(int amount, const std::string& source, const PearGrant& grant = {});

  static inline CallbackList<int> onPearAwarded;  // what the player got, with the bonus of a subscription
};
