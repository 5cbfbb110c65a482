/*
 * Builds a chapter at random: a board for each level, its goals, the dots and stones these need,
 * and how many colors to leave out. GenerateDynamicChapter gives out the boards before the goals,
 * because stones are checked against the board they will lie on. One theme is drawn for the
 * chapter and raises the weight of its goal kind in every level. The boards not yet used and the
 * latest themes are kept in Store, so that consecutive chapters differ.
 */
#include "core/RandomSet.h"
#include "engine/storage/Store.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/levels/GridLayoutDefinitions.h"
#include "titles/timbrelle/levels/LevelManager.h"
#include "titles/timbrelle/levels/LoopMechanicManager.h"

namespace Cubrix {
namespace {
using Econ = CubrixGameEcon;
constexpr int goalKinds = static_cast<int>(std::size(Econ::goalWeights));
constexpr int noTheme = -1;
// A theme is barred for the next two chapters: after A and then B, neither can be drawn, and A
// returns once a third draw has pushed it out.
constexpr size_t themesApart = 2;
constexpr int longestPiece = 5;

// Kept between chapters, as lists of numbers.
constexpr const char* unusedLayoutsKey = "kbx_avail_normlayid";
constexpr const char* recentThemesKey = "kbx_prev_tm";

std::vector<int> Recall(const char* key) {
  Json json;
  std::vector<int> numbers;
  // Text that can't be parsed leaves the list empty, which the callers treat as a fresh start.
  if (Json::Parse(Store::GetText(key), json)) Field<std::vector<int>>::Read(json, numbers, {});
  return numbers;
}
void Remember(const char* key, const std::vector<int>& numbers) {
  Store::SetText(key, Field<std::vector<int>>::Write(numbers).Write());
}

// All boards but the plain one take turns.
int NextLayout() {
  int count = static_cast<int>(GridLayoutDefinitions::GetGridLayoutsByType(BlankSpace).size());
  std::vector<int> unused = Recall(unusedLayoutsKey);
  // The stored list may not match the present number of layouts, so ids outside 2 to count are
  // dropped before one is chosen.
  std::erase_if(unused, [&](int id) { return id < 2 || id > count; });
  // Refilled only once it is used up: with four layouts, 2, 3 and 4 each come once, in random
  // order, before any of them repeats.
  if (unused.empty())
    for (int id = 2; id <= count; id++) unused.push_back(id);
  auto chosen = unused.begin() + Random::Shared().Range(0, static_cast<int>(unused.size()));
  int id = *chosen;
  unused.erase(chosen);
  Remember(unusedLayoutsKey, unused);
  return id;
}

// The kind of goal that most levels of the chapter have, by its place among the weights.
int DrawTheme() {
  std::vector<int> recent = Recall(recentThemesKey);
  RandomSet bag;
  // Having no theme is always possible, even right after a chapter without one.
  bag.Add(noTheme, Econ::noThemeMechanicWeight);
  for (int kind = 0; kind < goalKinds; kind++)
    if (!std::ranges::count(recent, static_cast<int>(Econ::goalWeights[kind].type)))
      bag.Add(kind, Econ::goalWeights[kind].themeWeight);
  int kind = bag.Roll();
  // The goal type's number is stored, not its place among the weights, so LastTheme can cast it
  // back and reordering the weights doesn't change its meaning.
  recent.push_back(kind == noTheme ? noTheme : static_cast<int>(Econ::goalWeights[kind].type));
  if (recent.size() > themesApart) recent.erase(recent.begin(), recent.end() - themesApart);
  Remember(recentThemesKey, recent);
  return kind;
}

int Amount(GoalType type, size_t quantity, const GoalTables& tables) {
  auto found = Econ::goalRequirements.find(type);
  if (Goal::IsGridObjective(type) || found == Econ::goalRequirements.end()) return 0;
  const std::vector<int>& amounts = found->second;
  // The amount depends on how many goals the level is to have. With amounts 20, 12, 8 and a
  // quantity of 2 it is 12 plus the type's increment; a quantity of 4 is past the end and falls
  // back to the first, 20. The quantity is at least 1, since DrawGoals calls this only inside its
  // loop.
  auto increment = tables.increments.find(type);
  return amounts[quantity <= amounts.size() ? quantity - 1 : 0] +
         (increment == tables.increments.end() ? 0 : increment->second);
}

// The first goal is about dots or stones, as long as the chapter has any left.
void DrawGoals(LevelRef& level, int theme, std::array<int, goalKinds>& drawn, const GoalTables& tables) {
  const std::vector<int>& quantities = tables.quantities;
  if (quantities.empty()) return;
  int quantity = quantities[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(quantities.size())))];
  RandomSet all, onGrid;
  for (int kind = 0; kind < goalKinds; kind++) {
    const GoalWeight& goal = Econ::goalWeights[kind];
    // The counts run through the whole chapter, so a kind that has reached its maximum is left out
    // of all later levels.
    if (drawn.at(static_cast<size_t>(kind)) >= goal.max) continue;
    // When the chapter has no theme, theme is -1 and matches no kind, so the plain weights apply.
    int weight = goal.weight * (kind == theme ? Econ::themeMechanicWeightMultiplier : 1);
    all.Add(kind, weight);
    if (Goal::IsGridObjective(goal.type)) onGrid.Add(kind, weight);
  }
  while (static_cast<int>(level.goals.size()) < quantity) {
    RandomSet& bag = level.goals.empty() ? onGrid : all;
    if (!bag.Count()) return;
    int kind = bag.Roll();
    // Marked in this set even if the kind was rolled from onGrid, because the level's further
    // goals are rolled from here.
    all.Use(kind);
    drawn.at(static_cast<size_t>(kind))++;
    GoalType type = Econ::goalWeights[kind].type;
    level.goals.push_back({type, Amount(type, static_cast<size_t>(quantity), tables)});
  }
}

int DrawStones(int layoutId) {
  int count = static_cast<int>(GridLayoutDefinitions::GetGridLayoutsByType(Stone).size());
  // The tries are bounded, since a board may have no stone layout that suits it; 0 is then
  // returned, which is no valid id as they start at 1.
  for (int tries = std::max(200, 2 * count); tries >= 0; tries--)
    if (int id = Random::Shared().Range(1, count + 1);
        LevelManager::CheckEntireRowColumnCompatible(layoutId, id, Stone))
      return id;
  return 0;
}

// No line that way is covered wholly, and the longest piece still fits into one.
bool LeavesRoom(const GridLayout& board, const GridLayout& overlay, Direction along) {
  const bool inRows = along == Direction::Right;
  int longest = 0;
  for (int line = 0; line < (inRows ? board.RowCount() : board.columnCount); line++) {
    int run = 0;
    bool hasCells = false, hasFree = false;
    for (int cell = inRows ? board.CellAt(line, 0) : board.CellAt(0, line); cell >= 0;
         cell = board.Towards(cell, along)) {
      const bool free = board.IsOn(cell) && !overlay.Has(cell, BlankSpace);
      hasCells |= board.IsOn(cell), hasFree |= free;
      // A covered or missing cell breaks the run. Eight cells with the third covered give runs of
      // 2 and 5, which is enough; with the fourth covered they give 3 and 4, and another line has
      // to offer the 5.
      run = free ? run + 1 : 0;
      longest = std::max(longest, run);
    }
    // Lines without any cells on the board are passed over and don't count as covered.
    if (hasCells && !hasFree) return false;
  }
  return longest >= longestPiece;
}

int ColorsToRemove(const LevelRef& level) {
  auto colorGoals = std::ranges::count(level.goals, GoalType::RemoveBlocks, &GoalRef::goalType);
  int removed = 0;
  for (int percent : Econ::colorRemovalChance) {
    // At least as many colors stay as there are color goals: of six colors with two such goals, at
    // most four go.
    if (removed >= static_cast<int>(std::size(regularColors)) - colorGoals) break;
    // Each chance is tried only if those before it succeeded. If they were 50 and 20, both colors
    // would go in one level out of ten.
    if (Random::Shared().Range(0, 100) >= percent) break;
    removed++;
  }
  return removed;
}
}  // namespace

GoalType LevelManager::LastTheme() {
  std::vector<int> recent = Recall(recentThemesKey);
  // None stands both for an empty record and for a last chapter without a theme.
  return recent.empty() || recent.back() == noTheme ? GoalType::None : static_cast<GoalType>(recent.back());
}

ChapterRef LevelManager::GenerateDynamicChapter(int chapterId, const GoalTables& tables) {
  ChapterRef chapter{chapterId, std::vector<LevelRef>(Econ::levelsPerChapter)};
  int levelId = GetLevelIdFromChapterId(chapterId);
  std::vector<LevelRef*> shuffled;
  for (LevelRef& level : chapter.levels) {
    level.levelId = levelId++;
    shuffled.push_back(&level);
  }
  // Only the pointers are shuffled, so the levels keep their rising ids while the plain boards
  // land on random ones. The pointers stay valid because chapter.levels isn't resized after this.
  Random::Shared().Shuffle(shuffled);
  for (size_t i = 0; i < shuffled.size(); i++)
    shuffled[i]->layoutId = i < Econ::normalGridsPerChapter ? 1 : NextLayout();

  int theme = DrawTheme();
  std::array<int, goalKinds> drawn{};
  for (LevelRef& level : chapter.levels) {
    DrawGoals(level, theme, drawn, tables);
    int dots = static_cast<int>(GridLayoutDefinitions::GetGridLayoutsByType(Dot).size());
    for (const GoalRef& goal : level.goals) {
      if (goal.goalType == GoalType::ClearJellies) level.dotLayoutId = Random::Shared().Range(1, dots + 1);
      if (goal.goalType == GoalType::ClearStones) level.stoneLayoutId = DrawStones(level.layoutId);
    }
    level.colorsToRemove = ColorsToRemove(level);
  }
  return chapter;
}

bool LevelManager::CheckEntireRowColumnCompatible(int layoutId, int overlayId, NodeType type) {
  const GridLayout* board = GridLayoutDefinitions::Find(BlankSpace, layoutId);
  const GridLayout* overlay = GridLayoutDefinitions::Find(type, overlayId);
  if (type == BlankSpace) return true;
  if (!board || !overlay) return false;
  auto covered = [&](int cell) { return overlay->Has(cell, BlankSpace); };

  bool coversAny = false;
  for (int cell = 0; cell < board->CellCount(); cell++) {
    // A Loop overlay must lie wholly on the board. Other types may reach beyond it, and only their
    // cells on the board count.
    if (type == Loop && covered(cell) && !board->IsOn(cell)) return false;
    coversAny |= covered(cell) && board->IsOn(cell);
  }
  // An overlay that touches no cell of the board would have no effect, so it is refused.
  if (!coversAny) return false;

  // Rows and columns are checked separately, as an overlay may leave room in one direction and
  // fill a line in the other.
  return LeavesRoom(*board, *overlay, Direction::Right) && LeavesRoom(*board, *overlay, Direction::Down);
}
}  // namespace Cubrix
