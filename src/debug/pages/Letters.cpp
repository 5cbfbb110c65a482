/*
 * Builds the page for the letter collection, to read the player's box, progress and tile and to
 * speed up collecting. Actions on the collection go to Alphabet2Manager, and those wrapped by
 * press also save the player. Sampling works on the player's real box and progress, not on a copy,
 * so it replaces them.
 */
#include "collections/letters/Alphabet2Manager.h"
#include "collections/letters/AlphabetTileState.h"
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "player/PrettyPrint.h"

namespace {
using Letters = Alphabet2Manager::Letters;

std::string PrettyLetters(const Letters& letters) { return PrettyPrint::PrintJson(Field<Letters>::Write(letters)); }

// How many boxes it takes to fill the present collection.
std::string Sample(Alphabet2Manager& letters) {
  PlayerProperties& properties = App::Player().Properties();
  // Starts from an empty collection; what the player had in the box and in progress is lost.
  Alphabet2Manager::GetCurrentCollectionBox().clear();
  Alphabet2Manager::GetCurrentCollectionProgress().clear();
  int draws = 0;
  // Each pass is one box. Completion is tested before it, so 12 means that the twelfth box
  // finished the collection; 10000 is the cap, which ends the loop even if the collection is not
  // full.
  for (; draws < 10000 && !letters.IsCurrentCollectionComplete(); draws++)
    for (auto& drop :
         letters.GetRandomSeededPositionsForCollection(letters.DrawLetters(Alphabet2Manager::tilesPerCollectionBox)))
      letters.CollectTileFromBox(drop.word, drop.index);
  properties.abCurrentCollectionBonus = 0;
  return FormatText("Complete collection after {0} draws", draws);
}

std::string DisplayedTile() {
  std::string letter = Alphabet2Manager::GetCurrentCollectionLetter();
  // The rarity is asked for only when there is a letter.
  return letter + " : " + (letter.empty() ? "None" : Alphabet2Manager::GetCurrentRarity());
}

std::string TileTracking() {
  AlphabetTileState tile = AlphabetTileState::Load();
  return PrettyPrint::PrintJson(Json::Object(
      {{"level", tile.level}, {"pack", tile.pack}, {"collected", tile.collected}, {"lapsed", tile.levelsLapsed}}));
}

const DebugPage lettersPage("Alphabet", [](DebugEntries& entries) {
  entries.Named("Alphabetv2 Hacks", "Alphabet2 Hacks");
  // Wraps an action that needs the manager. Without one the action is skipped, yet the player is
  // still saved. The action is copied, as the press comes after this lambda has returned.
  auto press = [&](const char* label, auto act) {
    entries.Press(label, [act] {
      if (auto* letters = Alphabet2Manager::Instance()) act(*letters);
      App::Player().SaveState();
    });
  };
  entries.Group("Econ", 10)
      .Switch(
          "Always Post-Level Tile", [] { return Alphabet2Manager::hackAlwaysPostLevelTile; },
          [](bool always) { Alphabet2Manager::hackAlwaysPostLevelTile = always; });
  // Bypasses press, whose handler returns no text and would save; here the count is returned and
  // no save is called.
  entries.Press("Sample Tile Draws Until Complete",
                [] { return Alphabet2Manager::Instance() ? Sample(*Alphabet2Manager::Instance()) : ""; });

  entries.Group("Display", 20);
  entries.Show("Current Displayed Tile", DisplayedTile);
  entries.Show("Current Box", [] { return PrettyLetters(Alphabet2Manager::GetCurrentCollectionBox()); });
  entries.Show("Current Progress", [] { return PrettyLetters(Alphabet2Manager::GetCurrentCollectionProgress()); });
  entries.Show("Current Collection Language", [] { return App::Player().Properties().abCurrentLanguage; });
  entries.Show("Current Collection Index", [] { return App::Player().Properties().abCurrentCollectionIndex; });
  entries.Show("Current Level Tracking", TileTracking);

  entries.Group("Time Savers", 30);
  press("Collect Displayed Tile", [](Alphabet2Manager& letters) { letters.CollectCurrentLetter(); });
  entries.Group("Time Savers", 32);
  // Fills a whole box first and then opens the pane by name; the save follows from press.
  press("Fill and Collect Box", [](Alphabet2Manager& letters) {
    letters.FillCollectionBoxRandomly(Alphabet2Manager::tilesPerCollectionBox);
    App::Title().ShowPaneFlyOut("WGAlphabetCollectionFlyout");
  });
  press("Complete Collection", [](Alphabet2Manager& letters) { letters.HackCompleteCurrentCollection(); });
});
}  // namespace
