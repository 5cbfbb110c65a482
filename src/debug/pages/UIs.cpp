/*
 * Fills the "UIs" page, which is mostly made of watches: functions that put live state of the
 * player, ads, offers, events and windows into one text. The panel hands such a function to a HUD
 * window instead of making a value row for it, so each builds its text afresh and keeps nothing
 * between calls. Where a manager's instance is checked and missing, the function returns a short
 * message or an empty text. "Clear Queued Ops" is the one press here, and it acts on the window
 * manager.
 */
#include "core/DebugPage.h"
#include "core/LogStash.h"
#include "core/MRFDebug.h"
#include "core/app/App.h"
#include "engine/values/Format.h"
#include "offers/FeaturedOfferManager.h"
#include "player/Player.h"
#include "player/PrettyPrint.h"
#include "player/StorageManager.h"
#include "services/adverts/AdsManager.h"
#include "services/adverts/AdsUIController.h"
#include "services/adverts/ApplovinMaxPlugin.h"
#include "services/siblings/WGMoreGamesManager.h"
#include "ui/windows/WGWindowManager.h"

namespace {
// The record is untyped, so it must point to the start of an object of exactly the class that info
// describes. Arrays and objects go below the name as printed JSON; a plain value stays on its
// line, so that a member "level" holding 12 gives "level: 12".
void AppendMembers(std::string& text, const ClassInfo& info, const void* record) {
  for (const Member& member : info.members) {
    Json value = member.Write(record);
    bool isCollection = value.IsArray() || value.IsObject();
    text += member.name + (isCollection ? "\n: " + PrettyPrint::PrintJson(value) : ": " + value.ToText()) + "\n";
  }
}

// All that is kept of the player, the properties included.
std::string PlayerData() {
  std::string text;
  Player& player = App::Player();
  // typeid of the reference gives the class the player really has, and dynamic_cast to void* the
  // address where that whole object begins. The two belong together: for a class derived from
  // Player, description and address then both mean the derived object. The result of Find is
  // dereferenced at once, so the class has to be registered.
  AppendMembers(text, *ClassInfo::Find(typeid(player)), dynamic_cast<void*>(&player));
  AppendMembers(text, *ClassInfo::Find(typeid(PlayerProperties)), &player.Properties());
  return text;
}

std::string QueuedWindows() {
  auto* windows = WGWindowManager::Instance();
  return windows ? windows->DebugQueuedWindows() : "";
}

std::string StashedEvents() {
  std::string text = "Tracked Events\n";
  // Every name gets a heading in capitals, with its events below it in the order in which they are
  // kept.
  for (auto& [name, events] : LogStash::GetEverything()) {
    text += "\n " + Strings::Upper(name) + ": \n";
    for (const TrackedEvent& event : events) text += "\n--> " + event.ToText() + "\n";
  }
  return text;
}

std::string AdsInfo() {
  // Both checks come before any formatting, as the lines below ask the plugin about its banner and
  // videos.
  if (!AdsUIController::Instance()) return "No AdsUIController instance present in scene";
  const ApplovinMaxPlugin* service = ApplovinMaxPlugin::Instance();
  if (!service) return "No ApplovinMax instance present in scene";
  // Placeholders count from {0} again in each of the three calls, so adding a value to one part
  // leaves the numbers of the others alone.
  return FormatText(
             "<b>State:</b> {0} \n<b>AdsPurchaseCooldown:</b> {1}\n<b>AdsVideoCooldown:</b> {2}\n"
             "<b>AdsNetworkPurchaser:</b> {3}\n",
             AdsManager::AdsAllowed() ? "Ads will show" : "No Ads",
             DebugEntries::ToText(AdsManager::IsInPurchaseCooldown()),
             DebugEntries::ToText(AdsManager::IsInVideoCooldown()),
             DebugEntries::ToText(App::Player().NetworkPurchaserExcludedFromAds())) +
         FormatText("\n\n<b>Banner</b>\nBanner Blocked by UI? {0}\nAds UI height: {1}\nBanner shown: {2}\n",
                    DebugEntries::ToText(AdsUIController::BannerAdsBlockedByUI()), AdsUIController::GetBannerAdHeight(),
                    DebugEntries::ToText(service->IsBannerShown())) +
         FormatText("\n\n<b>Video Ads:</b>\nIs Video Available? {0}\n",
                    DebugEntries::ToText(service->IsVideoAvailable()));
}

std::string PlayerTracking() {
  const Player& player = App::Player();
  const PlayerProperties& properties = App::Player().Properties();
  return FormatText(
             "Player Ads Clicked : {0}\nPlayer Videos Watched : {1}\nLifetime Hints Used : {2}\n"
             "Lifetime Free Hints Used : {3}\n",
             player.numAdClicks, properties.incentivisedVideosWatched, properties.lifetimeHints,
             properties.lifetimeFreeHints) +
         FormatText("Lifetime Purchases : {0}\nNum Purchases : {1}\n", player.totalPurchased, player.numPurchase);
}

std::string FeaturedOffer() {
  const Player& player = App::Player();
  // The offer is worked out anew at each call and may be none, which is shown as "nothing".
  auto offer = FeaturedOfferManager::DetermineFeaturedOfferPack();
  return "<b>~Featured Offer Log Begin~</b>\n" +
         FormatText("Purchases {0} of {1}, the last one for {2}, on average {3}\nOffered now: {4}\n",
                    player.numPurchase, FeaturedOfferManager::minimumPurchases, player.lastItemPrice,
                    player.transactionsAverageAmount, offer ? offer->internalId : "nothing");
}

std::string MoreGames() {
  // The time is turned into text first; the other values go into the JSON as they are.
  return PrettyPrint::PrintJson(Json::Object({{"Can Show", WGMoreGamesManager::CanShowMoreGames()},
                                              {"Can Collect", WGMoreGamesManager::CanCollect()},
                                              {"Next Collect Time", WGMoreGamesManager::NextCollectTime().ToText()},
                                              {"Coins for each game", WGMoreGamesManager::AmountPerInstall()},
                                              {"Coins for those installed", WGMoreGamesManager::GetTotalBonus()}}));
}

const DebugPage textsPage("UIs", [](DebugEntries& entries) {
  entries.Group("Debug HUDs", 11).Watch("Player All Data HUD", PlayerData);
  entries.Group("Debug HUDs", 53);
  entries.Watch("Debug Stashed Tracking Events", StashedEvents, "Debug Events");
  entries.Watch("Featured Offer Logic", FeaturedOffer, "Featured Offer Logs");
  entries.Watch("Miscellaneous", MRFDebug::GetLogs, "Miscellaneous Logs");
  entries.Watch("More Games Info", MoreGames);

  entries.Group("UI", 100).Watch("Queued Windows HUD", QueuedWindows, "Queued Windows");
  entries.Press("Clear Queued Ops", [] {
    // Looked up at the press, as the page can be filled while no window manager exists.
    if (auto* windows = WGWindowManager::Instance()) windows->ClearOps();
  });
  entries.Group("UI", 201).Watch("Knobs Info HUD", [] { return App::Storage().GetRawKnobsResponse(); });
  entries.Watch("Ads Info HUD", AdsInfo).Watch("Player Tracking Stats HUD", PlayerTracking);
  // Asks for the player at each call, so that the text follows whichever player is current.
  entries.Watch(
      "Player Added Coins Trace", [] { return App::Player().freeCoinsTrace; }, "Player Coins Trace");
  entries.Watch("Player Non Coin Trace", [] { return App::Player().nonCoinsAwardTrace; });

  entries.Group("Ads", 300)
      .Watch(
          "Ad API Events", [] { return ApplovinMaxPlugin::eventsFromAPI; }, "Ads API Events");
});
}  // namespace
