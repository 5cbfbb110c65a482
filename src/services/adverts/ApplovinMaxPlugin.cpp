/*
 * Turns what the advert service reports into music, tracking, rewards and the next load. After the
 * start, consent is told first and then a page and a video are loaded; each kind is loaded again
 * once it has been hidden, and a failed load is repeated after a growing pause. Showing needs an
 * advert that is ready, and pauses the music until the hidden or failed callback. The banner goes
 * its own way through three states, outside of Show and Load.
 */
#include "services/adverts/ApplovinMaxPlugin.h"

#include "audio/WGAudioController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "device/DeviceIdPlugin.h"
#include "engine/storage/Store.h"
#include "engine/values/EnumNames.h"
#include "player/Player.h"
#include "services/adverts/AdsManager.h"
#include "services/reminders/WGGenericNotificationsManager.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "tracking/TrackingComponent.h"

namespace {
using Adverts::Kind;
using Intent = TrackingComponent::AppPauseIntent;

void Track(std::initializer_list<const char*> events) {
  for (const char* event : events) App::Tracker().Track(event);
}

// Sends only when the count is exactly one of the milestones, so a count that jumps over one never
// reports it. Below ten a zero is put in front: 5 gives "rewarded_video_05", 25 gives
// "rewarded_video_25", and 6 sends nothing.
void TrackMilestone(const char* name, int count, std::initializer_list<int> milestones) {
  if (std::ranges::find(milestones, count) == milestones.end()) return;
  App::Tracker().Track(name + std::string(count < 10 ? "0" : "") + std::to_string(count));
}

const char* NameOf(Kind kind) { return kind == Kind::Video ? "Video" : "Interstitial"; }

void Note(std::string event) {
  // The list grows without end, but only on company devices.
  if (CompanyDevices::Instance().CompanyDevice()) ApplovinMaxPlugin::eventsFromAPI.push_back(std::move(event));
}

void PauseMusic(bool pause) {
  if (WGAudioController* audio = WGAudioController::Instance()) audio->ToggleMusic(pause);
}

bool IsForAdsControl(HeyZapAdTag tag) {
  return tag == HeyZapAdTag::rewarded_ads_control_auto || tag == HeyZapAdTag::rewarded_ads_control_settings ||
         tag == HeyZapAdTag::rewarded_ads_control_button;
}
}  // namespace

void ApplovinMaxPlugin::InitMonoSingleton() {
  if (DeviceIdPlugin::IsEmulator()) return;
  NotificationCenter::AddObserver(this, "GDPRConsented");
  Adverts::Start(Callback<>(this, &ApplovinMaxPlugin::OnStarted));
}

void ApplovinMaxPlugin::OnStarted() {
  // Consent has to be known to the service before the first requests go out.
  TellConsent();
  LoadInterstitial();
  LoadRewardedVideo();
}

// Where nobody has to be asked it counts as given.
void ApplovinMaxPlugin::TellConsent() { Adverts::SetConsent(!App::Player().Properties().ShouldShowGdprConsent()); }

void ApplovinMaxPlugin::Load(Kind kind) {
  // The exchange marks the kind as loading and tells whether it already was, so a second call
  // during a load does nothing. If an advert is ready, the flag isn't touched at all.
  if (Adverts::IsReady(kind) || std::exchange(loading[size_t(kind)], true)) return;
  Adverts::Load(kind, Callback<bool>(this, [=, this](bool loaded) { OnLoaded(kind, loaded); }));
}

void ApplovinMaxPlugin::OnLoaded(Kind kind, bool loaded) {
  loading[size_t(kind)] = false;
  Note(std::string(NameOf(kind)) + (loaded ? " loaded" : " load failed"));
  // Calls are planned by name; these two must match the handlers registered in Describe.
  const char* again = kind == Kind::Video ? "LoadRewardedVideo" : "LoadInterstitial";
  // Leaves at most one planned retry for each kind, whatever started this load.
  CancelCalls(again);
  if (loaded)
    retryWindow = 1;
  else
    CallLater(again, float(RetryLoadAd()));
}

// Both kinds share this window. Failures in a row wait 2, 4, 8, 16, 32 and then 64 seconds each
// time; a successful load of either kind sets it back to 1, so the next failure waits 2 again.
int ApplovinMaxPlugin::RetryLoadAd() { return retryWindow = std::min(64, retryWindow * 2); }

// The pause that an advert brings must not count as the player's own: their return would bring the next one.
bool ApplovinMaxPlugin::Show(Kind kind) {
  TrackingComponent::SetCurrentIntent(Intent::Ads);
  WGGenericNotificationsManager::SendPostAdNotification(false);
  PauseMusic(true);
  // Set before the call, because the service may report a failure while Adverts::Show is still
  // running. OnFailedToDisplay then clears it and Show returns false; a failure that comes later
  // can't change the answer any more.
  displays = true;
  Adverts::Show(kind, {.failedToDisplay = Callback<>(this, [=, this] { OnFailedToDisplay(kind); }),
                       .clicked = Callback<>(this, [=, this] { OnClicked(NameOf(kind)); }),
                       .rewarded = Callback<>(this, &ApplovinMaxPlugin::OnRewarded),
                       .hidden = Callback<>(this, [=, this] { OnHidden(kind); })});
  return displays;
}

void ApplovinMaxPlugin::OnFailedToDisplay(Kind kind) {
  displays = false;
  Note(std::string(NameOf(kind)) + " failed to display");
  TrackingComponent::SetCurrentIntent(Intent::None);
  WGGenericNotificationsManager::CancelPostAdNotification();
  // From here a failure is like an advert that was closed: without this step the music would stay
  // paused and no new advert would be loaded.
  OnHidden(kind);
}

void ApplovinMaxPlugin::OnHidden(Kind kind) {
  Note(std::string(NameOf(kind)) + " hidden");
  PauseMusic(false);
  // Starts on the next one at once, so that it has the most time to load.
  Load(kind);
}

void ApplovinMaxPlugin::CheckInterstitialAvailable() {
  if (!DeviceIdPlugin::IsEmulator()) LoadInterstitial();
}

bool ApplovinMaxPlugin::ShowInterstitial() {
  // Asks for readiness first, since Show changes the intent and the music before it knows whether
  // an advert appears. Nothing is tracked unless both succeed.
  if (!Adverts::IsReady(Kind::Page) || !Show(Kind::Page)) return false;
  Track({Events::AD_SEEN_ALL, Events::AD_SEEN_NON_REWARDED, Events::AD_SEEN_INT});
  App::Tracker().Track(Events::WG_AD_DISPLAY, Json::Object({{"TYPE", "Interstitial"}}));
  return true;
}

bool ApplovinMaxPlugin::IsVideoAvailable() const { return Adverts::IsReady(Kind::Video); }

bool ApplovinMaxPlugin::ShowVideo(HeyZapAdTag tag) {
  if (hackNoVideoAdsAvailable || !IsVideoAvailable() || !Show(Kind::Video)) return false;
  // Kept beyond this call, because a click is reported later and needs the entry point.
  currentVideoAdTag = tag;
  Track({Events::AD_SEEN_ALL});
  App::Tracker().Track(Events::WG_AD_DISPLAY, Json::Object({{"TYPE", "Video"},
                                                            {"Ads Control", IsForAdsControl(tag) ? "True" : "False"},
                                                            {"Entry_Point", EnumNames::Of(tag)}}));
  return true;
}

void ApplovinMaxPlugin::OnRewarded() {
  Note("Video rewarded");
  // The listener comes first, so that what it stores is there when the store is settled at the
  // end. It is only ever given true.
  incentivizedVideoCallback(true);
  App::Tracker().Track(Events::AD_SEEN_REW_VID);
  PlayerProperties& properties = App::Player().Properties();
  properties.incentivisedVideosWatched++;
  properties.Save();
  TrackMilestone("rewarded_video_", properties.incentivisedVideosWatched, {5, 10, 15, 20, 25, 50, 100, 250, 500});
  Store::Settle();  // no frame ends while the advert lies over the game, and the battery may be nearly empty
}

void ApplovinMaxPlugin::ShowBanner() {
  // A strip that is still loading counts too, so repeated calls don't ask for a second one.
  if (banner != Banner::Hidden || DeviceIdPlugin::IsEmulator()) return;
  banner = Banner::Loading;
  Adverts::ShowStrip(bannerHeight, Callback<bool>(this, &ApplovinMaxPlugin::OnBannerLoaded), Callback<>(this, [this] {
                       // A banner is tapped without a Show before it, so the intent has to be set
                       // here.
                       TrackingComponent::SetCurrentIntent(Intent::Ads);
                       OnClicked("Banner");
                     }));
}

void ApplovinMaxPlugin::OnBannerLoaded(bool loaded) {
  Note(loaded ? "Banner loaded" : "Banner load failed");
  // Goes back to Hidden, from where ShowBanner can be called anew; there is no retry of its own as
  // for the other kinds.
  if (!loaded) return HideBanner();
  // Must be set before the listeners run, as they may ask IsBannerShown to find the height.
  banner = Banner::Shown;
  bannerAdsStateChanged.Run();
  Track({Events::AD_SEEN_NON_REWARDED, Events::AD_SEEN_ALL, Events::AD_SEEN_BANNER});
  App::Tracker().Track(Events::WG_AD_DISPLAY, Json::Object({{"TYPE", "Banner"}}));
}

void ApplovinMaxPlugin::HideBanner() {
  // The state changes before anybody is told. A strip hidden while it loads is taken away without
  // a word to the listeners, for whom it had never come.
  Banner before = std::exchange(banner, Banner::Hidden);
  if (before != Banner::Hidden) Adverts::HideStrip();
  if (before == Banner::Shown) bannerAdsStateChanged.Run();
}

void ApplovinMaxPlugin::OnClicked(const char* type) {
  Note(std::string(type) + " clicked");
  Player& player = App::Player();
  player.numAdClicks++;
  player.SaveState();
  if (player.totalPurchased <= 0) Store::SetInt("altPayer", 1);  // pays in another way
  TrackMilestone("ad_clicked_", player.numAdClicks, {5, 10, 15, 20, 30, 50, 100});
  Json properties = Json::Object({{"TYPE", type}});
  // Comparing as a string_view looks at the letters; two plain pointers would be compared by
  // address.
  if (type == std::string_view("Video")) properties.Set("Entry_Point", EnumNames::Of(currentVideoAdTag));
  App::Tracker().Track(Events::WG_AD_CLICK, properties);
}

void ApplovinMaxPlugin::Describe(Members<ApplovinMaxPlugin>& m) {
  m.handler("GDPRConsented", &ApplovinMaxPlugin::TellConsent)
      .handler("LoadInterstitial", &ApplovinMaxPlugin::LoadInterstitial)
      .handler("LoadRewardedVideo", &ApplovinMaxPlugin::LoadRewardedVideo);
}
REGISTER(ApplovinMaxPlugin, Component);
