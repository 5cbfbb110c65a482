/*
 * Traces words over a grid of letters and checks the verdicts, then solves a thousand dealt levels
 * by the board's own next answer. Touch extends or shortens the trace, and Submit judges it and
 * leaves the board ready for a new one. Cells of an answer are used up; those of an extra word
 * stay free.
 */
#include "minigames/wordfill/WordFillLevel.h"

#include <gtest/gtest.h>

#include "engine/storage/Resources.h"

namespace {
using Verdict = WordFillBoard::Verdict;
const std::set<std::string> others = {"how", "who", "net", "ten"};

Verdict Trace(WordFillBoard& board, std::vector<int> cells, const std::string& required = "") {
  for (int cell : cells) board.Touch(cell);
  return board.Submit(required);
}

// L H E
// W O N
TEST(WordFillBoardTest, CellsCountNotLetters) {
  WordFillBoard board(WordFillLevel::Lesson(1), &others);
  // Cells 1, 4 and 3 spell HOW. While OWL is required that is wrong, and it is not noted as found,
  // so the next line still earns the extra word.
  EXPECT_EQ(Trace(board, {1, 4, 3}, "OWL"), Verdict::Wrong);
  EXPECT_EQ(Trace(board, {1, 4, 3}), Verdict::ExtraWord);
  EXPECT_EQ(Trace(board, {3, 4, 1}), Verdict::Wrong);  // no word
  EXPECT_EQ(Trace(board, {1, 4, 3}), Verdict::Wrong);  // for the second time
  EXPECT_EQ(Trace(board, {}), Verdict::Nothing);
  // OWL takes cells 4, 3 and 0, and HEN later takes 1, 2 and 5, which fills all six.
  EXPECT_EQ(Trace(board, {4, 3, 0}), Verdict::Answer);
  EXPECT_FALSE(board.Touch(3));  // used
  EXPECT_EQ(Trace(board, {1, 2, 5}), Verdict::Answer);
  EXPECT_TRUE(board.IsFilled());
}

TEST(WordFillBoardTest, ATraceGoesBackTheWayItCame) {
  WordFillBoard board(WordFillLevel::Lesson(1), &others);
  for (int cell : {0, 1, 5, 2, 1, 4}) board.Touch(cell);  // 5 is no neighbour of 1, and from 2 the finger goes back
  EXPECT_EQ(board.Spelling(), (std::vector<int>{0, 1, 4}));
}

TEST(WordFillDealerTest, EveryWindowIsFilledAndNoAnswerLiesThereTwice) {
  auto read = [](const char* name) { return Resources::Json(std::string("minigames/WordFill/") + name); };
  WordFillDealer dealer(read("word_fill_levels"), read("word_fill_categories"), read("shape_def"),
                        read("word_fill_configurations"));
  for (int i = 0; i < 1000; i++) {
    WordFillLevel level = dealer.CreateLevel(i);
    EXPECT_FALSE(level.IsAmbiguous());
    EXPECT_EQ(level.width * level.height, static_cast<int>(level.letters.size()));
    WordFillBoard board(level, &others);
    while (!board.IsFilled()) ASSERT_EQ(Trace(board, board.NextAnswer()), Verdict::Answer) << level.letters;
  }
}
}  // namespace
