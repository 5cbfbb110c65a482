/*
 * Shortcuts for developers that act on the board in play, and a text about its level. Completing a
 * level or a chapter needs a board that is playing and otherwise just logs a warning; a restart
 * without a board does nothing.
 */
#include "titles/critterly/debug/CRVHackBehavior.h"

#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "titles/critterly/CRVGameEcon.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "titles/critterly/levels/CRVDataParser.h"
#include "titles/critterly/shelter/CRVShelter.h"

namespace Critterly {
// Random pets are rescued until Rescue answers true, and then the board is told of the win. The
// loop has no other way out.
void CRVHackBehavior::Hack_CompleteLevelBehavior() {
  CRVGameUIController* board = CRVGameUIController::Instance();
  if (!board || !board->IsPlaying()) return Log::Warning("There is no level to complete.");
  while (!board->Run().Rescue(CRVShelter::GetRandomPet())) continue;
  board->WinAfter(true);
}

// The player lands on the next chapter's first level.
void CRVHackBehavior::Hack_CompleteChapterBehavior() {
  CRVGameUIController* board = CRVGameUIController::Instance();
  if (!board || !board->IsPlaying()) return Log::Warning("There is no level to complete.");
  const int last = CRVGameEcon::GetLastLevelInChapter(CRVGameEcon::GetCurrentChapter(App::Player().level));
  // The player and the run both get the chapter's last level before it is completed. If the
  // chapter ends with 20, a player on 12 wins level 20, not 12.
  App::Title().SetPlayerLevel(last);
  board->Run().currentLeveldata.level = last;
  Hack_CompleteLevelBehavior();
}

void CRVHackBehavior::Hack_RestartLevel() {
  if (CRVGameUIController* board = CRVGameUIController::Instance()) board->RestartLevel();
}

void CRVHackBehavior::AppendGameLevelInfo(std::string& text) const {
  if (App::Title().GetActiveSceneType() != SceneType::Game) return;
  const CRVLevelData& level = CRVLevelRun::Current().backupLevelData;
  const int number = App::Title().PlayerLevel();
  text += FormatText("<b>Level Generation Info [Level <b>{0}</b>]</b>\n", number);
  // This goes by the number alone, and the last predetermined level counts as predefined.
  text += FormatText("Is predefined: <b>{0}</b>\n", CRVDataParser::PREDETERMINED_LEVELS >= number ? "True" : "False");
  text += FormatText("Columns at start: <b>{0}</b>\n\n", level.colData.size());
  text += FormatText("Pets in play: <b>{0}</b>\n", level.totalInitialPets);
  text += FormatText("Additional pets: <b>{0}</b>\n", level.petsExtra);
  text += FormatText("<b>Pets required: {0}</b>\n", level.PetsRequired());
}
}  // namespace Critterly
