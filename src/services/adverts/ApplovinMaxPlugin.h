#pragma once

#include "core/singletons/MonoSingleton.h"
#include "device/Adverts.h"
#include "services/adverts/HeyZapAdTag.h"

// The talk with the phone's advert service. It keeps a page and a video ready, shows what it is asked for, and counts
// what players watch and tap. Whether an advert may show is for AdsManager to say; screens ask AdsUIController.
class ApplovinMaxPlugin : public MonoSingleton<ApplovinMaxPlugin> {
 public:
  // The strip along the lower edge. It comes when it is loaded.
  void ShowBanner();
  void HideBanner();
  bool IsBannerShown() const { return banner == Banner::Shown; }
  CallbackList<> bannerAdsStateChanged;          // it has come or gone
  static constexpr float bannerHeight = 0.092f;  // part of the screen's

  void CheckInterstitialAvailable();  // loads a page unless one is ready
  bool ShowInterstitial();            // whether a page shows now

  bool IsVideoAvailable() const;

  // For developers.
  static inline bool hackNoVideoAdsAvailable = false;    // as if none had been loaded
  static inline std::vector<std::string> eventsFromAPI;  // what the service has told
  bool ShowVideo(HeyZapAdTag tag);                       // whether one begins now
  // Hears, before the player is back in the game, that a video has earned its reward; one closed early tells nothing.
  // There is only one listener: who takes its place gives it back afterwards.
  void SetIncentivizedVideoCallback(Callback<bool> callback) { incentivizedVideoCallback = std::move(callback); }

  static void Describe(Members<ApplovinMaxPlugin>& m);

 private:
  enum class Banner { Hidden, Loading, Shown };

  void InitMonoSingleton() override;
  void OnStarted();
  void TellConsent();
  void LoadInterstitial() { Load(Adverts::Kind::Page); }
  void LoadRewardedVideo() { Load(Adverts::Kind::Video); }
  void Load(Adverts::Kind kind);
  void OnLoaded(Adverts::Kind kind, bool loaded);
  int RetryLoadAd();
  bool Show(Adverts::Kind kind);
  void OnFailedToDisplay(Adverts::Kind kind);
  void OnHidden(Adverts::Kind kind);
  void OnRewarded();
  void OnBannerLoaded(bool loaded);
  void OnClicked(const char* type);

  Callback<bool> incentivizedVideoCallback;
  HeyZapAdTag currentVideoAdTag = HeyZapAdTag::unknown;
  Banner banner = Banner::Hidden;
  bool loading[2] = {};
  bool displays = false;
  int retryWindow = 1;  // seconds
};
