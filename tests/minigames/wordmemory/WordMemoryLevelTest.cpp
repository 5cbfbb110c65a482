/*
 * Plays a memory board turn by turn, checks that the rows of a layout add up to all cards and
 * draws words for boards from themes given as JSON. The turns depend on their order, since each
 * one works on the cards that earlier ones left open.
 */
#include "minigames/wordmemory/WordMemoryLevel.h"

#include <gtest/gtest.h>

#include <numeric>

namespace {
using Turned = WordMemoryBoard::Turned;

TEST(WordMemoryBoardTest, EqualCardsStayOpenAndOthersCostALife) {
  WordMemoryBoard board({"OAK", "ELM", "OAK", "ELM"}, 2);
  // Card 0 is OAK and card 1 is ELM, so the miss takes one of two lives. Turning an open card
  // again costs nothing.
  for (auto [card, turned] : {std::pair<size_t, Turned>{0, Turned::First}, {0, Turned::Nothing}, {1, Turned::Miss}})
    EXPECT_EQ(board.FaceUpCard(card), turned) << card;
  EXPECT_EQ(board.Lives(), 1);
  EXPECT_EQ(board.TurnBack(), (std::vector<size_t>{0, 1}));
  for (auto [card, turned] : {std::pair<size_t, Turned>{2, Turned::First}, {0, Turned::Pair}, {2, Turned::Nothing}})
    EXPECT_EQ(board.FaceUpCard(card), turned) << card;
  EXPECT_FALSE(board.IsCleared());
  while (!board.IsCleared()) board.FaceUpCard(board.NextCard());
  EXPECT_EQ(board.Lives(), 1);
}

TEST(WordMemoryBoardTest, EveryNumberOfPairsHasItsRows) {
  for (int pairs = 3; pairs <= 10; pairs++) {
    std::vector<int> rows = WordMemoryBoard::Layout(pairs);
    EXPECT_EQ(std::accumulate(rows.begin(), rows.end(), 0), pairs * 2);
  }
}

TEST(WordMemoryParserTest, ThemesWithTooFewWordsAreLeftOutAndTheTableHasNoEnd) {
  Json categories, levels;
  ASSERT_TRUE(Json::Parse(R"({"SMALL": ["A", "B"], "LARGE": ["C", "D", "E", "F"]})", categories));
  ASSERT_TRUE(Json::Parse(R"([{"Level": 0, "Lives": 3, "Pairs": 3}, {"Level": 1, "Lives": 4, "Pairs": 4}])", levels));
  WordMemoryParser parser(categories, levels);
  // Level 99 lies past the table's end and gets its last row.
  EXPECT_EQ(parser.GetWordMemoryLevelData(99).pairs, 4);
  for (int board = 0; board < 3; board++) {
    std::vector<std::string> words = parser.GenerateLevelWords(3);
    ASSERT_EQ(words.size(), 6u);
    for (const std::string& word : words) {
      EXPECT_EQ(std::ranges::count(words, word), 2);
      // SMALL can't fill three pairs, and its words sort before "C".
      EXPECT_GE(word, "C");
    }
  }
}
}  // namespace
