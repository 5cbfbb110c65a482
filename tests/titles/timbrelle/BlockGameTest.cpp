#include "titles/timbrelle/board/BlockGame.h"

#include <gtest/gtest.h>

#include "titles/timbrelle/levels/LevelManager.h"

using namespace Cubrix;

namespace {
constexpr auto blue = BlockColorType::Color1, red = BlockColorType::Color4;

// A board of 9 × 9 by its upper rows; the rest is no cell. "#" is a red block, "o" a dot, "S" a stone, "s" a cracked
// one.
Level Draw(const std::vector<std::string>& rows, std::vector<Goal> goals = {}) {
  Level level;
  level.goals = std::move(goals);
  GridLayout cells{9, std::vector<int>(81), {}};
  for (size_t row = 0; row < rows.size(); row++)
    for (size_t column = 0; column < rows[row].size(); column++) {
      int& cell = cells.gridData[row * 9 + column];
      char sign = rows[row][column];
      cell = sign == ' '                  ? Void
             : sign == 'o'                ? BlankSpace | Dot
             : sign == 's' || sign == 'S' ? BlankSpace | Stone
                                          : BlankSpace;
    }
  level.gridLayout = PlayerGridLayout(cells);
  for (size_t row = 0; row < rows.size(); row++)
    for (size_t column = 0; column < rows[row].size(); column++) {
      BlockData& block = level.gridLayout.gridBlockData[row * 9 + column];
      if (rows[row][column] == '#') block.fillColorType = red;
      if (rows[row][column] == 's') block.breaksRequired = 1;
    }
  level.usableShapeIds = {{0, blue}, {2, blue}, {Shape::bomb, BlockColorType::None}};
  return level;
}

const PieceRules anyPiece{{1, 2, 3}};
}  // namespace

TEST(BlockGame, ARowAndAColumnThatCrossHitTheirStoneTwice) {
  BlockGame game(
      Draw({"#S.", ".#.", ".#."}, {{GoalType::ClearStones, 1}, {GoalType::ClearRows, 1}, {GoalType::ClearColumns, 1}}),
      anyPiece);
  Turn turn = game.Place(0, 0, 2);
  ASSERT_EQ(turn.lines.size(), 2u);
  EXPECT_EQ(turn.rows, 1u);
  EXPECT_TRUE(turn.lines[0][1].cracked);
  EXPECT_FALSE(turn.lines[1][0].cracked);
  EXPECT_TRUE(game.Board().IsFree(1));
  EXPECT_EQ(game.level.goals[0].currentValue, 1);
  EXPECT_TRUE(turn.won);
}

TEST(BlockGame, ABombNeedsOnlyOneFreeCellAndClearsNoLines) {
  BlockGame game(Draw({".#o", "S#s", "###"}, {{GoalType::ClearRows, 1},
                                              {GoalType::ClearJellies, 1},
                                              {GoalType::ClearStones, 1},
                                              {GoalType::RemoveBlocks, 9, 0, red}}),
                 anyPiece);
  // The lone hole lies in the corner, so most of the bomb hangs over the edge.
  ASSERT_TRUE(game.Fits(2, 0, 0));
  EXPECT_TRUE(game.AnythingFits());
  Turn turn = game.Place(2, 0, 0);
  EXPECT_EQ(turn.blast.size(), 4u);
  EXPECT_EQ(game.Board().Block(9).breaksRequired, 1) << "a fresh stone only cracks";
  EXPECT_TRUE(game.Board().IsFree(1));
  // The row below was full before, and the check after each move clears it.
  EXPECT_EQ(game.level.goals[0].currentValue, 1);
  EXPECT_EQ(game.level.goals[1].currentValue, 0);
  EXPECT_EQ(game.level.goals[3].currentValue, 2 + 3);
  EXPECT_FALSE(turn.won);
}

TEST(BlockGame, ADotGoesWithTheBombEvenFromAnEmptyCell) {
  BlockGame game(Draw({"..o", "...", "..."}, {{GoalType::ClearJellies, 1}}), anyPiece);
  EXPECT_TRUE(game.Use(PowerUpType::Bomb, 10).won);
}

TEST(BlockGame, RainbowBlocksCountForEveryColour) {
  BlockGame game(
      Draw({"##.", "...", "..."}, {{GoalType::RemoveBlocks, 3, 0, red}, {GoalType::RemoveBlocks, 1, 0, blue}}),
      anyPiece);
  EXPECT_FALSE(game.Use(PowerUpType::Fill, 1).made) << "that cell is taken";
  EXPECT_TRUE(game.Use(PowerUpType::Fill, 2).won);
}

TEST(BlockGame, NewPiecesComeWhenAllThreeAreGone) {
  BlockGame game(Draw({"...", "...", ".. "}, {{GoalType::ClearRows, 9}}), anyPiece);
  EXPECT_FALSE(game.Place(1, 0, 1).made) << "it reaches over the edge";
  EXPECT_FALSE(game.Place(1, 1, 0).refilled) << "turned upright";
  EXPECT_FALSE(game.Discard(0).refilled);
  EXPECT_FALSE(game.HasPiece(0));
  EXPECT_TRUE(game.Discard(2).refilled);
  for (int slot = 0; slot < 3; slot++) EXPECT_TRUE(game.HasPiece(slot));
}

TEST(BlockGame, EasyPiecesFitTogether) {
  // Room for a corner of three and a pair, and nothing else.
  Level level = Draw({"..###", ".####", "###..", "#####"}, {{GoalType::ClearRows, 99}});
  level.usableShapeIds.clear();
  for (uint64_t seed = 1; seed <= 30; seed++) {
    Random::SetSeed(seed);
    PieceBag bag;
    Level tried = level;
    tried.usableShapeIds = bag.Draw(level, {{1, 2, 3, 4, 8}, true});
    BlockGame game(tried, anyPiece);
    EXPECT_GE(game.FittingHeading(0), 0);
    EXPECT_GE(game.FittingHeading(1), 0);
  }
}

TEST(BlockGame, HelpersComeOnlyForALoneHole) {
  auto helpers = [](const Level& level) {
    Random::SetSeed(1);
    PieceBag bag;
    int count = 0;
    for (int draws = 0; draws < 200; draws++)
      for (const ShapeInfoData& piece : bag.Draw(level, {{1, 2}, false, 2500, 2500}))
        count += piece.shapeId <= Shape::bomb;
    return count;
  };
  EXPECT_EQ(helpers(Draw({"..#", "###"})), 0);
  EXPECT_NEAR(helpers(Draw({".#.", "##."})), 300, 50);
}

TEST(BlockGame, AShapeComesThreeTimesAtMostBeforeAllAreThereAgain) {
  Random::SetSeed(1);
  PieceBag bag;
  Level level = LevelManager::CreateZenLevel();
  std::map<int, int> seen;
  for (int draws = 0; draws < 4; draws++)
    for (const ShapeInfoData& piece : bag.Draw(level, {{1, 2, 3, 4}})) {
      seen[piece.shapeId]++;
      EXPECT_EQ(piece.shapeColor, blue) << "zen knows one colour";
    }
  EXPECT_EQ(seen, (std::map<int, int>{{1, 3}, {2, 3}, {3, 3}, {4, 3}}));
}

TEST(BlockGame, ASavedLevelComesBackAsItWas) {
  BlockGame game(Draw({"#So", "...", "s.."}, {{GoalType::ClearStones, 2}, {GoalType::RemoveBlocks, 5, 0, red}}),
                 anyPiece);
  game.Place(0, 0, 2);
  BlockGame back(*Level::Parse(game.level.ToText()), anyPiece);
  EXPECT_EQ(back.level.ToText(), game.level.ToText());
  EXPECT_EQ(back.Board().Block(1).breaksRequired, 1) << "cracked by the full row";
  EXPECT_EQ(back.Board().Block(18).breaksRequired, 1);

  for (const char* damaged : {"", "[]", "{\"gridLayout\": {\"columnCount\": 0, \"gridData\": [1]}}"})
    EXPECT_FALSE(Level::Parse(damaged)) << damaged;
  Level unknownColor = game.level, withoutGoals = game.level;
  unknownColor.usableShapeIds[0].shapeColor = static_cast<BlockColorType>(99);
  withoutGoals.goals.clear();
  EXPECT_FALSE(Level::Parse(unknownColor.ToText()));
  EXPECT_FALSE(Level::Parse(withoutGoals.ToText())) << "it would be won at once";
  Level strange = game.level;
  strange.usableShapeIds[1].shapeId = 77;
  EXPECT_TRUE(Level::Parse(strange.ToText())->usableShapeIds.empty()) << "three new pieces come";
}
