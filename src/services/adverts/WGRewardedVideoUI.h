#pragma once

#include "services/adverts/WGFreeHintPopup.h"

// Coins for a video as a part of another window: ui/adverts/RewardedVideo.
class WGRewardedVideoUI : public WGFreeHintPopup {
 public:
  Action completeCallback;  // after the coins have arrived

 protected:
  void SetUp() override;

 private:
  bool begun = false;
};
