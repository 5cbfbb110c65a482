/*
 * Works out which chapter and level the player is at, and builds a playable level from its record.
 * GetGameLevel asks CurrentChapter for the chapter, finds the player's level there and gives it to
 * CreateLevel; Zen goes its own short way. Chapters that ship with the game come first, and past
 * them a generated one is kept in the Store. The two functions at the end turn levels into
 * chapters and back, so their sums must change together.
 */
#include "titles/timbrelle/levels/LevelManager.h"

#include "core/titles/GameBehavior.h"
#include "engine/storage/Store.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/levels/GridLayoutDefinitions.h"
#include "titles/timbrelle/levels/KBXDataParser.h"
#include "titles/timbrelle/levels/LoopMechanicManager.h"

namespace Cubrix {
Level LevelManager::GetGameLevel(GameMode mode) {
  return mode == GameMode::Zen ? CreateZenLevel() : CreateLevel(*CurrentChapter().Find(App::Title().PlayerLevel()));
}

ChapterRef LevelManager::CurrentChapter() {
  constexpr const char* key = "kbx_chapterdata";
  int level = App::Title().PlayerLevel(), id = GetChapterIdFromPlayerLevel(level);
  if (const ChapterRef* shipped = KBXDataParser::GetPredefinedChapterFromChapterId(id)) return *shipped;
  auto kept = ChapterRef::Parse(Store::GetText(key));
  // A kept chapter with another id, or without the player's level, is passed over and then
  // overwritten by the one made below.
  if (kept && kept->chapterId == id && kept->Find(level)) return *kept;

  CubrixPlayer& player = CubrixPlayer::Instance();
  player.chapterPowerupUsed = 0;
  ChapterRef made = GenerateDynamicChapter(id, player.GetGoalTables());
  Store::SetText(key, made.ToText());
  return made;
}

Level LevelManager::CreateLevel(const LevelRef& record) {
  const GridLayout* board = GridLayoutDefinitions::Find(BlankSpace, record.layoutId);
  if (!board) {
    Log::Error("Level " + std::to_string(record.levelId) + " has no board " + std::to_string(record.layoutId));
    board = GridLayoutDefinitions::Find(BlankSpace, 1);
  }
  Level level;
  level.levelId = record.levelId;
  // The overlays go onto a copy, so the shared layout stays as it was read.
  level.gridLayout = PlayerGridLayout(*board);
  for (auto [type, id] :
       {std::pair(Dot, record.dotLayoutId), {Stone, record.stoneLayoutId}, {Loop, record.loopLayoutId}})
    if (const GridLayout* overlay = GridLayoutDefinitions::Find(type, id)) level.gridLayout.Merge(*overlay, type);

  std::vector<GoalRef> goals = record.goals;
  // A level with a dot or stone layout gets the matching goal even if its record names none. The
  // target stays 0 here and is counted below.
  auto demand = [&](GoalType type, int layoutId) {
    if (layoutId > 0 && std::ranges::find(goals, type, &GoalRef::goalType) == goals.end()) goals.push_back({type});
  };
  demand(GoalType::ClearJellies, record.dotLayoutId);
  demand(GoalType::ClearStones, record.stoneLayoutId);

  std::vector<BlockColorType> stains(std::begin(regularColors), std::end(regularColors));
  Random().Shuffle(stains);  // no two goals of a level ask for the same one
  for (const GoalRef& wanted : goals) {
    Goal& goal = level.goals.emplace_back(wanted.goalType, wanted.targetValue);
    // Counted on the merged board, so the overlays have to be laid before the goals are made.
    if (wanted.goalType == GoalType::ClearJellies) goal.targetValue = level.gridLayout.Count(Dot);
    if (wanted.goalType == GoalType::ClearStones) goal.targetValue = level.gridLayout.Count(Stone);
    if (wanted.goalType != GoalType::RemoveBlocks || stains.empty()) continue;
    goal.goalColorValue = stains.back();
    stains.pop_back();
  }

  level.additionalMechanics = record.additionalMechanics;
  // SetupLoops turns the loops that lie on the board, so it too has to follow the merge.
  for (const LevelMechanicMetadata& mechanic : level.additionalMechanics)
    if (mechanic.mechanicType == MechanicType::Loops) LoopMechanicManager::SetupLoops(level.gridLayout, mechanic);
  return level;
}

Level LevelManager::CreateZenLevel() {
  Level level;
  level.gameMode = GameMode::Zen;
  level.levelId = Level::zenId;
  level.gridLayout = PlayerGridLayout(GridLayout::Zen());
  level.colorsRemoved.assign(std::begin(regularColors) + 1, std::end(regularColors));
  return level;
}

int LevelManager::GetChapterIdFromPlayerLevel(int level) {
  if (const ChapterRef* chapter = KBXDataParser::GetPredefinedChapterDataFromLevel(level)) return chapter->chapterId;
  // With 40 shipped levels in 4 chapters and ten levels to a chapter, level 50 gives 9 / 10 + 4 +
  // 1 = 5, and level 51 gives 10 / 10 + 4 + 1 = 6.
  int past = std::max(0, level - KBXDataParser::TotalPredefinedLevels() - 1);
  return past / CubrixGameEcon::levelsPerChapter + KBXDataParser::TotalPredefinedChapters() + 1;
}

int LevelManager::GetLevelIdFromChapterId(int chapter) {
  if (const ChapterRef* own = KBXDataParser::GetPredefinedChapterFromChapterId(chapter))
    return own->FirstLevel().levelId;
  // The way back, with the same numbers: chapter 6 has 1 before it, so it begins at 40 + 10 * 1 +
  // 1 = 51.
  int before = chapter - KBXDataParser::TotalPredefinedChapters() - 1;
  return KBXDataParser::TotalPredefinedLevels() + CubrixGameEcon::levelsPerChapter * before + 1;
}
}  // namespace Cubrix
