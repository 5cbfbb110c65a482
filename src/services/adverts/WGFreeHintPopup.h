#pragma once

#include "engine/objects/Component.h"
#include "services/adverts/AdsUIController.h"

// Offers coins for a video.
class WGFreeHintPopup : public Component {
 public:
  void InitWithTag(HeyZapAdTag, const std::string& /*eventName*/, CurrencyRewardType) {}
};
