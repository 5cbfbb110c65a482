/*
 * Carries out the developers' shortcuts on the running game and writes a report on how the current
 * level came about. The shortcuts get the game from InGame, which logs a warning and gives null
 * when there is no level to act on, so each of them stops there. The report needs no game: it
 * draws on the player's level, the chapter, the economy's constants and the goal tables, and
 * appends them to the caller's text.
 */
#include "titles/timbrelle/debug/TMVHackBehavior.h"

#include "core/titles/GameBehavior.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
namespace {
// A game without a level counts as none. The caller passes the warning, since the chapter shortcut
// has a narrower condition to name.
GamePlay* InGame(const char* refusal) {
  GamePlay* play = GamePlay::Instance();
  if (play && play->HasLevel()) return play;
  Log::Warning(refusal);
  return nullptr;
}

// The base is shown twice, as the base and as the chapter's total, and the increment count is a
// fixed 0 in the text.
std::string Generated(const char* name, const char* thing, int base, float increment) {
  return FormatText("<color=#FFDC00><b>{0}</b></color>\n > Base{1}PerChapter: {2} \n > ValuePerIncrement: {3} \n", name,
                    thing, base, increment) +
         FormatText(" > IncrementCount: 0 \n > <color=#00D9FF>TotalLevelsInChapterWith{0}: {1}</color>\n", name, base);
}
}  // namespace

void TMVHackBehavior::Hack_CompleteLevelBehavior() {
  if (GamePlay* play = InGame("Option works only in-game.")) play->GameOver(true);
}

// The player lands on the next chapter's first level.
void TMVHackBehavior::Hack_CompleteChapterBehavior() {
  constexpr const char* refusal = "Option works only in-game for Challenge Mode.";
  GamePlay* play = InGame(refusal);
  if (!play) return;
  if (play->Mode() != GameMode::Challenge) return Log::Warning(refusal);
  int chapter = LevelManager::GetChapterIdFromPlayerLevel(App::Title().PlayerLevel());
  // One level short of the next chapter, because the win below is what carries the player across:
  // if that chapter starts at 21, the level is set to 20.
  App::Title().SetPlayerLevel(LevelManager::GetLevelIdFromChapterId(chapter + 1) - 1);
  // The level has to be set before this, so that the restart comes after the change and the win
  // after both.
  play->Restart();
  play->GameOver(true);
}

void TMVHackBehavior::Hack_RestartLevel() {
  if (GamePlay* play = InGame("Option works only in-game.")) play->Restart();
}

void TMVHackBehavior::AppendGameLevelInfo(std::string& text) const {
  using Econ = CubrixGameEcon;
  int level = App::Title().PlayerLevel();
  ChapterRef chapter = LevelManager::CurrentChapter();
  GamePlay* play = GamePlay::Instance();
  // Without a game or a level this is false, and the report says "False" rather than leaving the
  // line out.
  bool easy = play && play->HasLevel() && GamePlay::IsEasyMode(play->CurrentLevel());
  text +=
      FormatText("<b>Level Generation Info [Level <b>{0}</b> | Chapter <b>{1}</b>]</b>\n", level, chapter.chapterId);
  text += FormatText("Chapter's Theme Mechanic is <b>{0}</b>\n", std::string(EnumNames::Of(LevelManager::LastTheme())));
  text += FormatText("Easy mode is <b>{0}</b>\n", easy ? "True" : "False");
  text += FormatText("Fails for this level: <b>{0}</b>\n", GamePlay::currentLevelFailCount);
  // A chapter may have no record of the level; then the removed colours and layout ids are left
  // out and the report goes on.
  if (const LevelRef* record = chapter.Find(level)) {
    text += FormatText("Colors removed: <b>{0}</b>\n\n", record->colorsToRemove);
    text += "<color=#FFDC00><b>Level is constructed using these IDs</b></color>\n";
    text += FormatText(" > Normal Base Layout: {0} \n > Dot Layout: {1} \n > Stone Layout: {2} \n\n", record->layoutId,
                       record->dotLayoutId, record->stoneLayoutId);
  }
  text += Generated("Jellies", "Jelly", Econ::jellyLevelsPerChapter, Econ::jellyLevelIncrement);
  text += Generated("Stones", "Stones", Econ::stoneLevelsPerChapter, Econ::stoneLevelIncrement);

  // Quantities and increments come from the player's own tables, while the base requirements below
  // are the economy's, the same for whoever plays.
  GoalTables tables = CubrixPlayer::Instance().GetGoalTables();
  Json required, increments;
  // A type's requirement is a list of amounts, so it goes through Field to become JSON; an
  // increment can be set directly.
  for (auto& [type, amounts] : Econ::goalRequirements)
    required.Set(EnumNames::Of(type), Field<std::vector<int>>::Write(amounts));
  for (auto& [type, increment] : tables.increments) increments.Set(EnumNames::Of(type), increment);
  // Captures text by reference, so each call appends to the report at that point.
  auto shown = [&](const char* name, const std::string& value) {
    text += FormatText(" > {0}:\n<color=#00D9FF>{1}</color>\n", name, value);
  };
  text += "<color=#FFDC00><b>Goals</b></color>\n";
  shown("Goal Quantity Array (Adjusted)", Field<std::vector<int>>::Write(tables.quantities).Write());
  shown("Goal Requirement Base", required.Write(true));
  shown("Goal Requirement Increment", increments.Write(true));
}
}  // namespace Cubrix
