#pragma once

#include <vector>

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "engine/storage/Stored.h"
#include "engine/values/DateTime.h"

class DebugPage;
class Json;
struct Notification;

// When a page of advertising is asked for.
enum class InterstitialContext { OnMinimize = 1, OnLevelComplete, OnAppQuit };  // on minimize: at the return from there

// What the game server may say of strips, pages or videos.
struct AdConfig {
  bool enabled = true;
  int unlockLevel = 26;
  // Of pages only.
  int interstitialSeconds = 60;  // between two that follow a level
  std::vector<InterstitialContext> allowedContext = {
      InterstitialContext::OnMinimize, InterstitialContext::OnLevelComplete, InterstitialContext::OnAppQuit};
  DateTime lastInterstitial;
};

// Decides which adverts may show. Players are rid of them for a month after a purchase, for a day after some videos,
// and for a few levels after one; videos that pay stay open to everybody, so many a day. It shows nothing itself:
// screens ask AdsUIController.
class AdsManager : public MonoSingletonSelfGenerating<AdsManager> {
 public:
  // Whether this player gets adverts at all, and whether now.
  static bool AdsAllowed();
  static bool AdsCanShow();
  static bool AdsAllowedByScene();

  // Each ends the levels without adverts where these are over. The second also counts as the page of this minute.
  static bool InterstitialEnabled();
  static bool InterstitialContextEnabled(InterstitialContext context);
  static bool BannerEnabled();

  // Videos that pay.
  static bool VideoAdsAllowed();
  static bool VideoAllowedAndUnlocked();
  static bool VideoEnabledAndUnlocked();
  static bool RewardVideoCapReached();  // no more today; before the server's first answer nobody has reached it
  static int RewardedVideoCap() { return videoCap; }
  static DateTime OffsetServerTime();  // their day begins at 07:00 UTC, when this clock passes midnight

  // The window in which players get rid of adverts, and the ways there.
  static bool AnyAdsLevelReached();
  static bool AdsControlEnabled();
  static bool ShowAdsControlButtons(bool fromSettings);
  static bool ShowAdsControlMenuItem();

  // After a purchase.
  static bool IsInPurchaseCooldown();
  static DateTime LastPurchaseCooldownEnd();
  static void HandlePurchase();
  static void AddNoAdsCooldown(int seconds);  // on top of what is left of an earlier time
  static void AddPurchaseCooldownFromVersionUpdate();

  // After so many videos watched for it.
  static bool IsInVideoCooldown();
  static DateTime AdsCooldownEnd();  // the first moment before there are adverts
  static void SetAdsCooldownEnd(const DateTime& end);
  static int AdsWatched() { return adsWatchedCount; }
  static void SetAdsWatched(int count);
  static void AddAdsWatchedFromVersionUpdate();
  static constexpr int cooldownMonths = 1, cooldownHours = 24, requiredVideos = 5;

  // The level at which some levels without adverts began; below 0 for none.
  static constexpr Stored<int> noAdsStartLevel{"no_ads_start_lvl", -1};

  static int GetNonClickerThreshold() { return nonClickerThreshold; }
  static inline int playerLevelGotd = 12;  // from which the game of the day shows

  static void Describe(Members<AdsManager>& m);

 private:
  void Created() override;
  void OnServerSync();
  void OnVideoResponse(const Notification& notification);
  void ReadFromKnobs();
  static void ReadSections(const Json& knobs);
  static void CalculateCurrentVideoCap();
  static int VideosWatchedToday();
  static void SetVideosWatchedToday(int count);

  static constexpr Stored<int, EncryptedStore> adsWatchedCount{"wg_ads_watched_count"};
  static inline AdConfig videos, strips, pages;
  static const DebugPage page;
  static inline int videoCap = -1;  // below 0 for none
  bool knowsVideoCap = false;
  static inline int nonClickerThreshold = 6;
};
