/*
 * Fills the "WordIQ" page: the player's IQ as a typed value with steps, and HUDs on the gameplay,
 * the maths and the history of found words. Setting a value saves the player straight away. The
 * HUDs for gameplay and actual history look up their manager whenever the text is built, and say
 * "uninitialized." without one.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "iq/WordIQManager.h"
#include "iq/WordIQManagerGameplay.h"
#include "player/Player.h"
#include "player/PrettyPrint.h"

namespace {
void SetIQ(float points) {
  WordIQManager::SetPlayerIQ(points);
  App::Player().SaveState();
}

std::string History() {
  if (!WordIQManager::Instance()) return "uninitialized.";
  Json found = Json::Object();
  // Lengths 3 to 9 each get a key of their own, "3" to "9", even where the list of words is empty.
  for (int length = 3; length <= 9; length++)
    found.Set(std::to_string(length),
              Field<std::vector<std::string>>::Write(WordIQManager::Instance()->GetFoundWords(length)));
  return "Level " + std::to_string(App::Player().level) + " " + PrettyPrint::PrintJson(found);
}

const DebugPage wordIQPage("WordIQ", [](DebugEntries& entries) {
  entries.Named("Word IQ", "IQ Hacks");
  entries.Group("IQ Points", -1).Value("Player IQ", WordIQManager::PlayerIQ, SetIQ, -1e6, 1e6).As("Set Level");
  entries.Steps({0.005, 0.01, 0.1, 1, 10, -0.005, -0.01, -0.1, -1, -10});

  entries.Group("Gameplay", 201)
      .Watch(
          "Gameplay HUD",
          []() -> std::string {
            auto* gameplay = WordIQManagerGameplay::Instance();
            return gameplay ? gameplay->DebugGameplayLogic() : "uninitialized.";
          },
          "IQ Gameplay HUD");
  entries.Group("Logic", 202).Watch("Maths HUD", WordIQManager::DebugLogic, "IQ Maths HUD");
  entries.Watch(
      "Populated History HUD", [] { return WordIQManager::debugPopulatedHistory; }, "Populated History");
  entries.Watch("Actual History HUD", History, "Actual History");
});
}  // namespace
