/*
 * Runs the window that sells freedom from adverts, for videos or for money, and registers the
 * button and the menu entry that lead to it. Open shows the window and then gives it a tag, which
 * goes along with the video request and settles the purchase point. AdsManager holds the count of
 * videos and the cooldowns, and UpdateUI draws everything from there after each change. A
 * completed purchase ends in a coin animation that closes the window.
 */
#include "services/adverts/WGAdsControlPopup.h"

#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreController.h"
#include "engine/values/Format.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"
#include "tracking/Events.h"
#include "ui/Localization.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/featuremenu/WGFeatureMenu.h"

namespace {
using Point = TrackerPurchasePoints;

// Only the tags this window is opened with have a point of their own.
Point PurchasePointOf(HeyZapAdTag tag) {
  switch (tag) {
    case HeyZapAdTag::rewarded_ads_control_auto:
      return Point::Auto_Ads_Control_No_Ads;
    case HeyZapAdTag::rewarded_ads_control_settings:
      return Point::Settings_Ads_Control_No_Ads;
    case HeyZapAdTag::rewarded_ads_control_button:
      return Point::Game_Ads_Control_No_Ads;
    case HeyZapAdTag::rewarded_ads_control_pause:
      return Point::Pause_Ads_Control_No_Ads;
    default:
      return Point::Unknown;
  }
}

// What comes with it, in coins or gems as the title has it.
Decimal ExtraOf(const PurchaseModel& package) {
  return App::Title().SubscriptionGrantsGems() ? package.Gems() : package.Credits();
}

// Looks through the packs of the title's currency and returns a copy of the first whose id
// contains "removeAds". If there is none the result is empty, and UpdateUI hides the group of the
// purchase.
std::optional<PurchaseModel> FindNoAdsPackage() {
  for (PurchaseModel& pack : App::Title().SubscriptionGrantsGems() ? WGStoreController::RetrieveGemPurchasePacks()
                                                                   : WGStoreController::RetrievePurchasePacks())
    if (pack.internalId.find("removeAds") != pack.internalId.npos) return pack;
  return {};
}

// This and the entry below register themselves while the program loads; their functions run only
// when they are needed.
const PopupAction button(WGConnectionlessType::ADS_CONTROL,
                         [] { WGAdsControlPopup::Open(HeyZapAdTag::rewarded_ads_control_button); });

const FeatureMenuEntry entry(MenuPlace::AdControl, []() -> std::optional<FeatureMenuItemConfig> {
  // Asked afresh whenever the item is wanted, so it can come and go with what AdsManager says.
  if (!AdsManager::ShowAdsControlMenuItem()) return {};
  return FeatureMenuItemConfig{.itemSprite = "adverts/no_ads",
                               .featureNameText = Localization::Localize("ad_control", "Ad control"),
                               .enabled = true,
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 if (menu.HasNoInternet()) return;
                                 AmplitudePluginHelper::lastFeatureAccessPoint =
                                     "adscontrol_featuremenu_adscontrol_button";
                                 WGAdsControlPopup::OpenFromMenu();
                                 PurchaseProxy::SetPurchasePoint(Point::Feature_Menu_Ads_Control);
                                 menu.CloseWindow();
                               }};
});
}  // namespace

WGAdsControlPopup* WGAdsControlPopup::Open(HeyZapAdTag tag) {
  auto* window = App::Title().ShowPaneMonolith<WGAdsControlPopup>(true);
  // The tag arrives after the window has been opened. That is enough, since Created and UpdateUI
  // don't read it; only the two click handlers do.
  if (window) window->InitEntryTag(tag);
  return window;
}

WGAdsControlPopup* WGAdsControlPopup::OpenFromMenu() {
  return Open(SceneDictator::IsInGameScene() ? HeyZapAdTag::rewarded_ads_control_pause
                                             : HeyZapAdTag::rewarded_ads_control_settings);
}

void WGAdsControlPopup::InitEntryTag(HeyZapAdTag tag) {
  initTag = tag;
  currentEntryPoint = PurchasePointOf(tag);
}

void WGAdsControlPopup::Created() {
  WGWindow::Created();
  // This event tells of every purchase, not just those made here, so the handler has to sort them
  // out.
  PurchasesHandler::onPurchaseCompleted.Add(this, &WGAdsControlPopup::OnPurchaseCompleted);
  watchButton->onConnectionClick = {this, &WGAdsControlPopup::OnClick_WatchVideo};
  purchaseButton->onConnectionClick = {this, &WGAdsControlPopup::OnClick_NoAds};
  coinsAnim->onComplete = {this, &WGAdsControlPopup::CloseWindow};
  // Has to be found before UpdateUI, which fills the purchase group from it.
  noAdsPackage = FindNoAdsPackage();
  UpdateUI();
}

void WGAdsControlPopup::UpdateUI() {
  const std::string& format = App::GetGameEcon().numberFormatInt;
  // With 5 videos needed and 2 watched, the button ends in "2/5" and the first two lights are on.
  // If the scene has fewer lights than videos, the loop simply stops at the last light.
  int needed = AdsManager::requiredVideos, watched = AdsManager::AdsWatched();
  xHoursNoAds->text = FormatText(Localization::Localize("#_hours_no_ads_upper", "{0} HOURS NO ADS"),
                                 FormatNumber(AdsManager::cooldownHours, format));
  watchButtonText->text = FormatText(Localization::Localize("watch_#_videos_n_#/#_upper", "WATCH {0} VIDEOS\n{1}/{2}"),
                                     FormatNumber(needed, format), watched, FormatNumber(needed, format));
  for (size_t i = 0; i < lights.size(); i++) lights[i]->SetActive(int(i) < watched);

  noAdsGroup->SetActive(noAdsPackage.has_value());
  xMonthNoAds->text = Localization::Localize("no_ads_forever_upper", "NO ADS FOREVER!");
  if (noAdsPackage) {
    noAdsButtonTextTop->text = FormatText("{0} + {1}", Localization::Localize("no_ads_upper", "NO ADS"),
                                          FormatNumber(ExtraOf(*noAdsPackage), format));
    noAdsButtonPriceText->text = noAdsPackage->LocalPrice();
  }

  // What is left of both kinds of time without adverts.
  DateTime now = ServerHandler::ServerTime(), end = now;
  // Adds up the time left of each kind instead of taking the later end: 2 hours from a purchase
  // and 3 from videos make 5. An end that has passed is skipped, or it would shorten the other.
  for (const DateTime& each : {AdsManager::LastPurchaseCooldownEnd(), AdsManager::AdsCooldownEnd()})
    if (each > now) end = end + (each - now);
  timerGroup->SetActive(end > now);
  // When the time is up the window draws itself again, which hides the timer group.
  if (end > now) noAdsTimer->RunTo(end, {this, &WGAdsControlPopup::UpdateUI});
}

void WGAdsControlPopup::OnClick_WatchVideo(bool connected) {
  // ShowIncentivizedVideo is asked only with a connection. Both a missing connection and a refused
  // video end in the message below, which tells them apart.
  if (connected && AdsUIController::ShowIncentivizedVideo(initTag, true, {this, &WGAdsControlPopup::OnVideoWatched}))
    return;
  AdsUIController::TellThereIsNoVideo(connected);
}

void WGAdsControlPopup::OnVideoWatched() {
  AdsManager::SetAdsWatched(AdsManager::AdsWatched() + 1);
  // The count is read back after the change: 0 after adding one means that SetAdsWatched has begun
  // a new round. The credit of 0 leaves the balance as it is and serves to record the event.
  if (AdsManager::AdsWatched() == 0) CurrencyController::CreditBalance(0, Events::WG_ADS_CONTROL_TIME_FROM_ADS);
  AdsUIController::AdControlVideoWatched();
  UpdateUI();
}

void WGAdsControlPopup::OnClick_NoAds(bool connected) {
  if (!connected) return AdsUIController::TellThereIsNoVideo(false);
  // Replaces whatever point was set on the way here, for example by the feature menu, with the one
  // that belongs to the tag.
  PurchaseProxy::SetPurchasePoint(currentEntryPoint);
  WGStoreController::Instance()->Purchase(*noAdsPackage, {this, &WGAdsControlPopup::OnPurchaseNoAdsPackFailed});
}

// The purchase itself has removed the adverts.
void WGAdsControlPopup::OnPurchaseCompleted(const PurchaseModel& package) {
  // Skips purchases that have nothing to do with adverts. The word is shorter than in
  // FindNoAdsPackage, so more packages pass here than can be found there.
  if (package.internalId.find("remove") == package.internalId.npos) return;
  AdsUIController::ShowOrHideBanner();
  Decimal now = App::Title().SubscriptionGrantsGems() ? App::Player().Gems() : CurrencyController::GetBalance();
  // The balance already holds what came with the package, so the start is reckoned backwards: 1200
  // now with 200 from the package counts up from 1000. ExtraOf picks coins or gems by the same
  // question as the line above; the two must agree.
  coinsAnim->Play(now - ExtraOf(package), now);
}

void WGAdsControlPopup::OnPurchaseNoAdsPackFailed(Message message) {
  // A pane need not open, in which case the message is dropped.
  if (auto* window = App::Title().ShowPaneFlyOut<WGMessagePopup>()) window->SetupMessage(std::move(message));
}

void WGAdsControlPopup::Describe(Members<WGAdsControlPopup>& m) {
  using W = WGAdsControlPopup;
  m.field("purchaseButton", &W::purchaseButton)
      .field("watchButton", &W::watchButton)
      .field("noAdsButtonTextTop", &W::noAdsButtonTextTop)
      .field("noAdsButtonPriceText", &W::noAdsButtonPriceText)
      .field("xMonthNoAds", &W::xMonthNoAds)
      .field("xHoursNoAds", &W::xHoursNoAds)
      .field("watchButtonText", &W::watchButtonText)
      .field("noAdsTimer", &W::noAdsTimer)
      .field("timerGroup", &W::timerGroup)
      .field("noAdsGroup", &W::noAdsGroup)
      .field("coinsAnim", &W::coinsAnim)
      .field("lights", &W::lights);
}
REGISTER(WGAdsControlPopup, WGWindow);

// Says thank you for the video that has bought some levels without adverts.
class WGFreeAdsControlPopup : public Component {
 public:
  static void Describe(Members<WGFreeAdsControlPopup>& m) {
    m.field("description", &WGFreeAdsControlPopup::description).handler("Close", &WGFreeAdsControlPopup::Close);
  }

 private:
  void Created() override {
    // Written once, on creation. A duration of 3 in the settings gives "Ads are removed for the
    // next 3 levels".
    description->text =
        FormatText(Localization::Localize("free_ads_control_success_description",
                                          "Thank you for watching!\n\nAds are removed for the next {0} levels"),
                   App::GetGameEcon().postLevelAdsControlDuration);
  }
  // This is a plain component and no window, so it closes by way of its object.
  void Close() { MRFWindow::Close(*object); }

  Ref<Text> description;
};
REGISTER(WGFreeAdsControlPopup, Component);
