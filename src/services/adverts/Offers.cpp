// When players are offered something for a video.
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Stored.h"
#include "engine/values/Random.h"
#include "net/NetworkConnectivityPinger.h"
#include "offers/WGSubscriptionManager.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "services/adverts/WGFreeHintPopup.h"
#include "tracking/Events.h"
#include "ui/Localization.h"
#include "ui/windows/WGMessagePopup.h"

namespace {
// The checks below ask whether these are stored and not what they hold, so even a stored false
// would count as seen.
constexpr Stored<bool> seenAdsControl{"seen_adscontrol"}, seenFreeHint{"seen_freehint"};
constexpr Stored<int> seenPostLevel{"seen_postlevel"};  // the level of the last offer

// Takes the level from the title, while some of the checks below use the level of the player or
// one passed in.
bool HasReached(int level) { return GameEcon::IsEnabledAndLevelMet(App::Title().PlayerLevel(), level); }
bool HasPaid() { return App::Player().totalPurchased > 0; }
}  // namespace

// Without the waterfall this offer is made once, until SawAdsControl has stored its mark; with it
// the mark is ignored. It also needs page or banner adverts that may show at present, as otherwise
// there is nothing to be rid of.
bool AdsUIController::CanShowAdsControlPopup(bool adWaterfallOn) {
  return App::Title().SupportsAdsControl() && HasReached(App::GetGameEcon().adsControlPopupLevel) &&
         (AdsManager::InterstitialEnabled() || AdsManager::BannerEnabled()) && AdsManager::AdsCanShow() &&
         (adWaterfallOn || !seenAdsControl.IsStored()) && App::Gameplay().ShowAdsControlPopupAutomatically() &&
         CanShowIncentivizedVideo(true);
}
void AdsUIController::SawAdsControl() { seenAdsControl = true; }

// Made once, only during a level and only to players who have paid nothing.
bool AdsUIController::CanShowFreeHintPopup() {
  return SceneDictator::IsInGameScene() && HasReached(App::GetGameEcon().freeHintPopupLevel) && !HasPaid() &&
         !seenFreeHint.IsStored() && CanShowIncentivizedVideo();
}
void AdsUIController::SawFreeHint() { seenFreeHint = true; }

bool AdsUIController::CanShowPostLevelOffer() {
  const GameEcon& econ = App::GetGameEcon();
  // The upper limit is lifted to the lower one if it is smaller, so the range can't be reversed:
  // limits of 3 and 1 become 3 and 3.
  int least = econ.postLevelRewardedVideoMinLevels, most = std::max(least, econ.postLevelRewardedVideoMaxLevels);
  // With limits of 3 and 5 and the last offer at level 10, the next comes at level 13 at the
  // earliest and at 15 for certain. The gap is drawn anew at each call, so two calls at the same
  // level may answer differently; ask once for each level.
  return App::Player().level >= seenPostLevel + Random::Shared().Range(least, most + 1);
}
// Must be called when the offer has been made, as the next gap is counted from this level.
void AdsUIController::SawPostLevelOffer() { seenPostLevel = App::Player().level; }

// Looks at the level passed in and not at the player's own. How long ago the last offer was is
// left to CanShowPostLevelOffer.
bool AdsUIController::CanShowPostLevelRewardedVideo(int playerLevel) {
  return GameEcon::IsEnabledAndLevelMet(playerLevel, App::GetGameEcon().postLevelRewardedVideoLevel) && !HasPaid() &&
         !App::Player().NetworkPurchaserExcludedFromAds() && VideoAdsAllowed() &&
         NetworkConnectivityPinger::Connected();
}

// For players who see adverts and have no relief from them yet: a removal, a golden ticket or a
// noAdsStartLevel of 0 or more rules it out. The level compared is the player's own.
bool AdsUIController::CanShowPostLevelAdsControlOffer(int /*playerLevel*/) {
  const Player& player = App::Player();
  return !player.RemovedAds() && !WGSubscriptionManager::IsActive(WGSubscriptionManager::Ticket::Golden) &&
         AdsManager::noAdsStartLevel < 0 && VideoAdsAllowed() && !HasPaid() &&
         !player.NetworkPurchaserExcludedFromAds() && player.level >= App::GetGameEcon().postLevelAdsControlMinLvl;
}

// Does nothing if no video can be shown or the window doesn't open. Tag and event come from the
// same entry point, so that they fit together.
void AdsUIController::TryShowPromptVideo(TrackerPurchasePoints entryPoint) {
  if (!CanShowIncentivizedVideo()) return;
  if (auto* offer = App::Title().ShowPaneMonolith<WGFreeHintPopup>(true))
    offer->InitWithTag(GetTagForPurchasePoint(entryPoint), GetFreeCoinsEventForPurchasePoint(entryPoint),
                       CurrencyRewardType::Coins);
}

// Many points fold into few tags: the hints of all minigames listed here share one, their
// continues another. Whatever isn't listed becomes the general popup tag.
HeyZapAdTag AdsUIController::GetTagForPurchasePoint(TrackerPurchasePoints entryPoint) {
  using enum TrackerPurchasePoints;
  switch (entryPoint) {
    case Club_Contribute_OOC:
      return HeyZapAdTag::rewarded_ads_club_contribute_ooc;
    case Club_Create_OOC:
      return HeyZapAdTag::rewarded_ads_create_club_ooc;
    case MG_Wordquiz_Hint_OOC:
    case MG_Imagequiz_Hint_OOC:
    case MG_Duro2dezive_Hint_OOC:
    case MG_WordChain_Hint_OOC:
    case MG_WordJumble_Hint_OOC:
    case MG_WordBalloons_Hint_OOC:
      return HeyZapAdTag::rewarded_mg_hint_OOC;
    case MG_Imagequiz_Continue_OOC:
    case MG_VovodUDazez_Continue_OOC:
    case MG_WordArrows_Continue_OOC:
    case MG_Wordquiz_Continue_OOC:
    case MG_WordSnake_Continue_OOC:
    case MG_Duro2dezive_Continue_OOC:
      return HeyZapAdTag::rewarded_mg_continue_OOC;
    default:
      return HeyZapAdTag::rewarded_popup_ooc;
  }
}

// Chooses by tag and not by point, so a point moved to another tag above may change its event too.
// MG_Wordquiz_Continue_OOC, for one, becomes rewarded_mg_continue_OOC, which has no case here and
// ends at the general event.
std::string AdsUIController::GetFreeCoinsEventForPurchasePoint(TrackerPurchasePoints entryPoint) {
  switch (GetTagForPurchasePoint(entryPoint)) {
    case HeyZapAdTag::rewarded_ads_club_contribute_ooc:
      return Events::AD_SEEN_REW_LEAGUES_CONTRIBUTE;
    case HeyZapAdTag::rewarded_ads_create_club_ooc:
      return Events::AD_SEEN_REW_LEAGUES_CREATE;
    case HeyZapAdTag::rewarded_mg_hint_OOC:
      return Events::AD_SEEN_REW_VID_MG_OOC;
    default:
      return Events::AD_SEEN_REW_VID_OOC;
  }
}

void AdsUIController::TellThereIsNoVideo(bool connected) {
  auto* message = App::Title().ShowPaneFlyOut<WGMessagePopup>();
  if (!message) return;
  // With a connection the videos themselves are lacking; without one the player is told that
  // internet is required.
  if (connected)
    return message->SetupMessage(
        {.title = Localization::Localize("unavailable_upper", "UNAVAILABLE"),
         .text = Localization::Localize("no_videos_explanation", "Sorry, no videos available at this time."),
         .answers = {{Localization::Localize("try_again_later_upper", "TRY AGAIN LATER")}}});
  message->SetupMessage(WGMessagePopup::InternetRequired());
}
