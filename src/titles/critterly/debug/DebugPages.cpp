/*
 * Builds the debug page of Critterly, which links to general pages and acts on the running level,
 * the pets' timer and the player's lives. Entries that need a board reach it through OnBoard or
 * leave that check to the hack behavior.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "titles/critterly/shelter/CRVShelter.h"

namespace Critterly {
namespace {
HackBehavior& Hack() { return *App::GetBehavior().hackBehavior; }

// Wraps an action so that the board is looked up at the press, not when the page is built. A page
// opened before the game still works in it, and outside one the press only logs a warning.
template <class Do>
auto OnBoard(Do act) {
  return [act] {
    if (CRVGameUIController* board = CRVGameUIController::Instance())
      act(*board);
    else
      Log::Warning("Option works only in-game.");
  };
}

void ChangeLives(int amount) {
  CRVPlayer& player = CRVPlayer::Instance();
  // The sign picks the call, and both get an amount without a minus: -5 becomes DebitLife(5).
  amount > 0 ? player.CreditLife(amount) : player.DebitLife(-amount);
}

const DebugPage page("Critterly", [](DebugEntries& entries) {
  // The page is closed unless the current player is Critterly's own kind, since entries below use
  // that player.
  if (!dynamic_cast<CRVPlayer*>(&App::Player())) return entries.Closed("This is another game.");
  entries.Open({"General", "Player", "DateTime", "Store", "Ads", "GameOfTheDay", "UIs", "DailyChallenge"});
  entries.Group("Game", 104)
      .Press("Complete Level", [] { Hack().Hack_CompleteLevelBehavior(); })
      .Press("Complete Chapter", [] { Hack().Hack_CompleteChapterBehavior(); })
      .Press("Fail Level", OnBoard([](CRVGameUIController& board) { board.OnGameEnded(LoseCondition::NoMoreWords); }))
      .Press("Restart Level", [] { Hack().Hack_RestartLevel(); })
      .Press("Give Random Pet", OnBoard([](CRVGameUIController& board) {
               // Gives a single pet and passes Rescue's answer on, where completing a level
               // repeats until that answer is true.
               board.WinAfter(board.Run().Rescue(CRVShelter::GetRandomPet()));
             }))
      .Hide()
      .Watch("Current Level Info", HackBehavior::GetGameLevelInfo);
  entries.Group("Pet Timer Mod", 110)
      .Press("-", [] { CRVShelter::HACK_PetTimerModifier--; })
      .Show("current:", [] { return std::to_string(CRVShelter::HACK_PetTimerModifier); })
      .Press("+", [] { CRVShelter::HACK_PetTimerModifier++; });
  entries.Group("Instant Level Fail", 111)
      .Switch(
          "Instant Fail", [] { return CRVGameMode::HACK_InstantFailEscape; },
          [](bool on) { CRVGameMode::HACK_InstantFailEscape = on; });
  entries.Group("Player Lives", 112)
      .Press("Max Out Player Lives", [] { ChangeLives(5); })
      .Press("Empty Player Lives", [] { ChangeLives(-5); });
});
}  // namespace
}  // namespace Critterly
