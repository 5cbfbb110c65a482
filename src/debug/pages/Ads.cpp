/*
 * Builds the adverts page, on which a developer reads and changes what decides whether adverts
 * show. Two separate end times matter: one in the player's properties and one set through
 * AdsManager. The cooldown presses write one or both, measured in server time, and then have the
 * banner shown or hidden to match. The segment and the switch for missing videos leave these times
 * alone.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "engine/values/Format.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "services/adverts/AdSegmentation.h"
#include "services/adverts/AdsManager.h"
#include "services/adverts/AdsUIController.h"
#include "services/adverts/ApplovinMaxPlugin.h"

namespace {
// What is left of both times, whole days counted as hours.
std::string Cooldown() {
  TimeSpan left;
  // A time already past counts as zero rather than eating into the other: 5 minutes left and one
  // that ended an hour ago give 05:00.
  for (const DateTime& end : {AdsManager::LastPurchaseCooldownEnd(), AdsManager::AdsCooldownEnd()})
    left = left + std::max(TimeSpan(), end - ServerHandler::ServerTime());
  auto seconds = static_cast<int>(left.TotalSeconds());
  // 125 seconds read 02:05 and 3725 read 01:02:05; twenty days in all read 480:00:00, as D2 sets
  // only the least number of digits.
  return seconds < 3600 ? FormatText("{0:D2}:{1:D2}", seconds / 60, seconds % 60)
                        : FormatText("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

void SetAdverts(float purchased, int days) {
  App::Player().totalPurchased = purchased;
  App::Player().Properties().noAdsEndTime = ServerHandler::ServerTime().AddDays(days);
  App::Player().SaveState();
  AdsManager::SetAdsCooldownEnd(ServerHandler::ServerTime().AddDays(days));
  AdsUIController::ShowOrHideBanner();
}

void SetSegment(const std::string& segment) {
  App::Player().Properties().adsSegment = segment;
  if (ServerHandler* server = ServerHandler::Instance()) server->RequestDataFlush();
}

const DebugPage adsPage("Ads", [](DebugEntries& entries) {
  entries.Group("Cooldown Info", -1).Show("No Ads Cooldown:", Cooldown);

  entries.Group("Ads", 1200);
  entries.Press("Player Total Purchase = 0, Cooldown End Now (Show Ads)", [] { SetAdverts(0, 0); });
  entries.Press("Player Total Purchase = 1, Cooldown +10 (Hide Ads)", [] { SetAdverts(1, 10); });
  entries.Press("Finish No-Adds Cooldown (5 mins)", [] {
    // Acts only during a running cooldown, so it cannot start one. With less than 5 minutes left
    // it lengthens the wait.
    if (!AdsManager::IsInPurchaseCooldown()) return;
    App::Player().Properties().noAdsEndTime = ServerHandler::ServerTime().AddSeconds(300);
    App::Player().SaveState();
    AdsUIController::ShowOrHideBanner();
  });
  entries.Press("Finish No-Adds Video Cooldown (5 mins)", [] {
    if (!AdsManager::IsInVideoCooldown()) return;
    AdsManager::SetAdsCooldownEnd(ServerHandler::ServerTime().AddSeconds(300));
    AdsUIController::ShowOrHideBanner();
  });
  entries.Press("Toggle No Video Ads Available", [] {
    bool& none = ApplovinMaxPlugin::hackNoVideoAdsAvailable;
    none = !none;
    return none ? "No video will show" : "Videos show again";
  });
  entries.Press("Show Mediation Test Suite", [] { return "Adverts on this device come without a test suite"; });

  entries.Group("Ads Segmentation", 1300).Show("AdSegment", AdSegmentation::Segment);
  // The label in lower case is what gets stored: Highval sets highval.
  for (const char* name : {"Highval", "Mediumval", "Lowval"})
    entries.Press(name, [name] { SetSegment(Strings::Lower(name)); });
});
}  // namespace
