#pragma once

#include "services/adverts/AdsUIController.h"
#include "ui/windows/WGWindowManager.h"

// Offers levels without adverts for a video.
class WGAdsControlPopup : public WGWindow {
 public:
  void InitEntryTag(HeyZapAdTag) {}
};
