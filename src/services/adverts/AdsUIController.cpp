#include "services/adverts/AdsUIController.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/storage/Store.h"
#include "services/adverts/WGAdsControlPopup.h"
#include "services/adverts/WGFreeHintPopup.h"
#include "ui/windows/DuePopup.h"

static const DuePopup freeHint(PopupTurn::FreeHint, [](PopupRound&) {
  if (!AdsUIController::CanShowFreeHintPopup()) return;
  if (auto* offer = App::Title().ShowPaneMonolith<WGFreeHintPopup>(false))
    offer->InitWithTag(HeyZapAdTag::rewarded_popup_auto, "ad_seen_rewarded_video_auto", CurrencyRewardType::Coins);
});

static const DuePopup adsControl(PopupTurn::AdsControl, [](PopupRound& round) {
  if (!AdsUIController::CanShowAdsControlPopup(false)) return;
  auto* offer = App::Title().ShowPaneMonolith<WGAdsControlPopup>(false);
  if (!offer) return;
  offer->InitEntryTag(HeyZapAdTag::rewarded_ads_control_auto);
  offer->Action_OnClose = [] { Store::SetInt("seen_adscontrol", 1); };
  round.offered = true;
});
