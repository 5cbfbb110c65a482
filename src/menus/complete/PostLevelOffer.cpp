#include "menus/complete/PostLevelOffer.h"

#include "collections/letters/Alphabet2Manager.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "net/NetworkConnectivityPinger.h"
#include "player/Player.h"
#include "services/adverts/AdsManager.h"
#include "services/adverts/WGFreeHintPopup.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"

struct PostLevelOffer::Kind {
  float GameEcon::*weight;
  Ref<PaneNetworkedButton> PostLevelOffer::*button;
  bool (PostLevelOffer::*allowed)(int finishedLevel) const;
  void (PostLevelOffer::*clicked)(bool connected);
};

const PostLevelOffer::Kind PostLevelOffer::kinds[] = {
    {&GameEcon::postLevelAdsControlFreq, &PostLevelOffer::postLevelAdControlButton, &PostLevelOffer::AllowsAdsControl,
     &PostLevelOffer::OnAdsControlClick},
    {&GameEcon::postLevelRewardedVideoFreq, &PostLevelOffer::postLevelRewardedButton, &PostLevelOffer::AllowsVideo,
     &PostLevelOffer::OnVideoClick},
    {&GameEcon::postLevelCollectionTileFreq, &PostLevelOffer::postLevelAlphabetButton, &PostLevelOffer::AllowsTile,
     &PostLevelOffer::OnTileClick},
};

void PostLevelOffer::Start() {
  for (const Kind& kind : kinds)
    if (auto& button = this->*kind.button) button->object->SetActive(false);
  if (AdsManager::RewardVideoCapReached() || !AdsUIController::CanShowPostLevelOffer()) return;

  // If the drawn offer is not allowed, there is none.
  const Kind* drawn = Draw();
  int finishedLevel = App::Title().PlayerLevel() - 1;
  if (!drawn || !(this->*drawn->button) || !(this->*drawn->allowed)(finishedLevel)) return;
  auto& button = this->*drawn->button;
  button->onConnectionClick = {this, drawn->clicked};
  button->object->SetActive(true);
  AdsUIController::SawPostLevelOffer();
  if (postLevelAdControlButtonText)
    postLevelAdControlButtonText->text =
        FormatText(Localization::Localize("x_levels_no_ads_upper", "{0} LEVELS NO ADS"),
                   App::GetGameEcon().postLevelAdsControlDuration);
}

const PostLevelOffer::Kind* PostLevelOffer::Draw() const {
  const GameEcon& econ = App::GetGameEcon();
  float all = 0;
  for (const Kind& kind : kinds) all += std::max(0.f, econ.*kind.weight);
  float point = Random::Shared().Range(0.f, all);
  for (const Kind& kind : kinds) {
    float weight = std::max(0.f, econ.*kind.weight);
    if (point < weight) return &kind;
    point -= weight;
  }
  return nullptr;
}

bool PostLevelOffer::AllowsVideo(int finishedLevel) const {
  return AdsUIController::CanShowPostLevelRewardedVideo(finishedLevel);
}

bool PostLevelOffer::AllowsTile(int finishedLevel) const {
  return AllowsVideo(finishedLevel) && Alphabet2Manager::IsAvailable() && Alphabet2Manager::ShouldShowPostLevelAd();
}

bool PostLevelOffer::AllowsAdsControl(int finishedLevel) const {
  return AdsUIController::CanShowPostLevelAdsControlOffer(finishedLevel) && NetworkConnectivityPinger::Connected();
}

void PostLevelOffer::OnVideoClick(bool) {
  PurchaseProxy::SetPurchasePoint(TrackerPurchasePoints::Post_Level_Rewarded_Offer);
  AmplitudePluginHelper::lastFeatureAccessPoint = "os_levelclear_free_button";
  if (auto* video = App::Title().ShowPaneFlyOut<WGFreeHintPopup>())
    video->InitWithTag(HeyZapAdTag::rewarded_level_complete, "ad_seen_rewarded_level_complete",
                       CurrencyRewardType::Coins);
}

void PostLevelOffer::OnTileClick(bool connected) {
  PurchaseProxy::SetPurchasePoint(TrackerPurchasePoints::Post_Level_Rewarded_Offer);
  if (!connected || !AdsUIController::ShowIncentivizedVideo(HeyZapAdTag::rewarded_level_complete, false,
                                                            {this, &PostLevelOffer::OnTileVideoWatched}))
    AdsUIController::TellThereIsNoVideo(connected);
}

// The tile is in the box at once, and a flyout shows how it gets there.
void PostLevelOffer::OnTileVideoWatched() {
  postLevelAlphabetButton->object->SetActive(false);
  if (Alphabet2Manager* letters = Alphabet2Manager::Instance()) letters->CollectCurrentVideoRewardTile();
}

void PostLevelOffer::OnAdsControlClick(bool connected) {
  if (!connected) return AdsUIController::TellThereIsNoVideo(false);
  postLevelAdControlButton->object->SetActive(false);
  if (AdsUIController::ShowIncentivizedVideo(HeyZapAdTag::rewarded_ads_control_level_complete, false,
                                             {this, &PostLevelOffer::OnAdsControlVideoWatched}))
    return PurchaseProxy::SetPurchasePoint(TrackerPurchasePoints::Game_Ads_Control_No_Ads);
  AdsUIController::TellThereIsNoVideo(true);
}

void PostLevelOffer::OnAdsControlVideoWatched() {
  AdsManager::noAdsStartLevel = App::Player().level;
  AdsUIController::AdControlVideoWatched();
  App::Title().ShowPaneFlyOut("WGFreeAdsControlPopup");
  App::Player().AddCredits(0, "Ads Control Level Complete");
}

void PostLevelOffer::Describe(Members<PostLevelOffer>& m) {
  using P = PostLevelOffer;
  m.field("postLevelRewardedButton", &P::postLevelRewardedButton)
      .field("postLevelAlphabetButton", &P::postLevelAlphabetButton)
      .field("postLevelAdControlButton", &P::postLevelAdControlButton)
      .field("postLevelAdControlButtonText", &P::postLevelAdControlButtonText);
}
REGISTER(PostLevelOffer, Component);
