/*
 * Plays traces on balloon boards and checks the words they read, how the board closes up after a
 * pop, and whether generated boards can be cleared. A trace is registered slot by slot, then
 * ResolveInput judges it and empties it for the next one. GetSolvableSlotSequence names a word
 * that can go now, or returns nothing.
 */
#include "minigames/wordballoons/WordBalloonBoard.h"

#include <gtest/gtest.h>

#include "engine/storage/Resources.h"
#include "minigames/wordballoons/WordBalloonGridGenerator.h"

namespace {
std::string Draw(WordBalloonBoard& board, std::vector<int> touched) {
  for (int slot : touched) board.RegisterSlotForInput(slot);
  auto judged = board.ResolveInput();
  return judged.word + (judged.removed.empty() ? " stays" : " pops");
}

// C A T
//   O
const WordBalloonLevelData cat = {.gridData = {"C", "A", "T", "", "O", ""},
                                  .columnLimit = 3,
                                  .category = "",
                                  .requiredWords = {"CAT", "AO"},
                                  .gridSolutionData = {}};

TEST(WordBalloonBoardTest, ATraceRunsStraightAndIsReadForwards) {
  for (auto& [touched, judged] : std::vector<std::pair<std::vector<int>, std::string>>{
           {{0, 2}, "CAT pops"},        // what lies between is taken along
           {{2, 0}, "CAT pops"},        // backwards too
           {{0, 1, 2, 1}, "CA stays"},  // the finger has gone back
           {{0, 4, 1}, "CA stays"},     // not in line
           {{0}, " stays"},
       }) {
    WordBalloonBoard board(cat);
    EXPECT_EQ(Draw(board, touched), judged);
    EXPECT_TRUE(board.Trace().empty());
  }
}

TEST(WordBalloonBoardTest, LettersRiseAndColumnsCloseUp) {
  WordBalloonBoard board(WordBalloonLevelData::Lesson());
  EXPECT_EQ(Draw(board, {1, 4}), "RGED stays");
  // Slots keep their numbers while the balloons move. Slots 1 to 4 first read RGED; once GREEN has
  // taken slot 2 away, the same ends read RED.
  for (auto [first, last, judged] : {std::tuple{2, 30, "GREEN pops"}, {1, 4, "RED pops"}, {0, 6, "ORANGE pops"}}) {
    EXPECT_EQ(board.GetSolvableSlotSequence().front(), first);
    EXPECT_EQ(Draw(board, {first, last}), judged);
  }
  EXPECT_TRUE(board.Slots().empty());
}

TEST(WordBalloonBoardTest, TellsWhenNothingGoes) {
  WordBalloonBoard board(cat);
  EXPECT_EQ(Draw(board, {0, 2}), "CAT pops");
  EXPECT_TRUE(board.GetSolvableSlotSequence().empty());  // O alone
}

TEST(WordBalloonGridGeneratorTest, EveryBoardCanBeClearedInTheOrderOfItsSolution) {
  WordBalloonDataManager words(Resources::Json("minigames/WordBalloons/word_categories"));
  int dealt = 0;
  for (int i = 0; i < 600; i++) {
    // From 3 to 12 words, ten sizes in turn.
    auto draw = words.GetWords(3 + i % 10);
    auto level = WordBalloonGridGenerator::Generate(draw.requiredWords);
    if (!level) continue;  // rare below twelve words
    dealt++;
    WordBalloonBoard board(*level);
    for (const WordSolutionData& solution : level->gridSolutionData) {
      // The solver has to name the same slots as the stored solution, at every step, because each
      // pop shifts what lines up next.
      EXPECT_EQ(board.GetSolvableSlotSequence(), solution.slotSequence);
      EXPECT_EQ(Draw(board, solution.slotSequence), solution.word + " pops");
    }
    EXPECT_TRUE(board.Slots().empty());
  }
  // Sixty of the 600 draws ask for twelve words; at most 59 boards in all may fail to be dealt.
  EXPECT_GT(dealt, 540);
}

TEST(WordBalloonDataManagerTest, AsksForMoreWordsWithTheLevel) {
  // Both sides of a step are tried at 5 and 6, 100 and 101, and 425 and 426.
  for (auto [level, words] : {std::pair{0, 3},
                              {5, 3},
                              {6, 4},
                              {11, 5},
                              {26, 6},
                              {51, 7},
                              {100, 7},
                              {101, 8},
                              {176, 9},
                              {251, 10},
                              {351, 11},
                              {425, 11},
                              {426, 12}})
    EXPECT_EQ(WordBalloonDataManager::GetAmountOfWords(level), words) << level;
}
}  // namespace
