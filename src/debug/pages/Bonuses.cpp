/*
 * Builds two debug pages: one forces the reward of a bonus game, the other inspects and prepares
 * the game-of-the-day popup. Readings are passed as functions, not as fixed text, and fetch their
 * values from the player or the bonus game when called. The second page is closed for titles
 * without the popup.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/values/Culture.h"
#include "events/games/BonusGameWindow.h"
#include "phone/InstalledAppsPlugin.h"
#include "player/Player.h"
#include "player/PrettyPrint.h"

namespace {
using Award = BonusGameWindow::AwardType;

const DebugPage games("BonusGames", [](DebugEntries& entries) {
  entries.Named("Bonus Games");
  // Adds the same reading and three presses for one game. The game is captured by value, since the
  // handlers outlive this call; entries is used only while the page is built.
  auto group = [&](const char* name, int sort, BonusGameWindow::Game game) {
    entries.Group(name, sort).Show("Possible Reward", [game] {
      Award forced = BonusGameWindow::ForcedAwardType(game);
      return forced == Award::None ? "Random" : forced == Award::Coin ? "Coins" : "GoldenCurrency";
    });
    entries.Press("Random (Default)", [game] { BonusGameWindow::ForceAwardType(game, Award::None); });
    entries.Press("Force Coins", [game] { BonusGameWindow::ForceAwardType(game, Award::Coin); });
    entries.Press("Force Golden", [game] { BonusGameWindow::ForceAwardType(game, Award::GoldenCurrency); });
  };
  group("Bonus Wheel", 0, BonusGameWindow::Game::Wheel);
  group("Bonus Slot Machine", 10, BonusGameWindow::Game::SlotMachine);
});

// Turns the moment to the local zone, then writes date and time in the device's short formats.
std::string LocalTime(const DateTime& moment) {
  const Culture& culture = Culture::Device();
  return moment.ToLocal().ToText(culture.shortDate) + " " + moment.ToLocal().ToText(culture.shortTime);
}

const DebugPage gameOfTheDay("GameOfTheDay", [](DebugEntries& entries) {
  entries.Named("Game of the Day", "Game Of The Day");
  // Returning here leaves the controls and readings below unbuilt.
  if (!App::Title().SupportsGOTDPopup()) return entries.Closed("Does not support game of the day.");
  entries.Group("Controls", -1).Press("Simulate ad click", [] {
    // Uses the cheat's clock, so a click can be placed on another day by moving the date first.
    App::Player().Properties().adsLastClickedTime = DateTimeCheat::UtcNow();
    App::Player().Properties().Save();
    return "Simulated ad click at " + LocalTime(DateTimeCheat::UtcNow());
  });
  // Takes a pointer to member, so one helper serves all three times and reads each from the
  // player's properties when called.
  auto show = [&](const char* label, DateTime PlayerProperties::*moment) {
    entries.Show(label, [moment] { return LocalTime(App::Player().Properties().*moment); });
  };
  entries.Group("Parameters");
  show("Last ad clicked", &PlayerProperties::adsLastClickedTime);
  show("Last GOTD shown", &PlayerProperties::gotdLastShownTime);
  show("Don't show GOTD until", &PlayerProperties::gotdDontShowUntil);
  entries.Show("Days Seen Without Installation", [] { return App::Player().Properties().gotdDaysSeenWoInstallation; });
  entries.Group("Games", 3).Show("Last Response", [] {
    auto* games = InstalledAppsPlugin::Instance();
    return games ? PrettyPrint::PrintJson(games->NetworkPromos()) : "";
  });
  entries.Show("Promoted Games", [] {
    return PrettyPrint::PrintJson(Field<std::map<std::string, std::string>>::Write(App::Player().promotedGames));
  });
});
}  // namespace
