/*
 * Lays words into crosswords and reads the finished grid as a player would. Draw turns the placed
 * words into rows of text, the first test adds the columns and compares what can be read with what
 * was laid. The second test follows a level through the same work, down to its texts for places
 * and size.
 */
#include "levels/Crossword.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/LevelBuilder.h"

namespace {
// The rows of a crossword as they are read; empty when two words disagree about a letter.
std::vector<std::string> Draw(const Crossword& crossword) {
  std::vector<std::string> rows(static_cast<size_t>(crossword.Height()),
                                std::string(static_cast<size_t>(crossword.Width()), ' '));
  for (auto& [text, x, y, direction] : crossword.Words())
    for (size_t i = 0; i < text.size(); i++) {
      bool across = direction == Crossword::Across;
      char& cell = rows.at(static_cast<size_t>(y) + (across ? 0 : i)).at(static_cast<size_t>(x) + (across ? i : 0));
      // A space is a free cell. Crossing words may share a cell only if they agree on its letter.
      if (cell != ' ' && cell != text[i]) return {};
      cell = text[i];
    }
  return rows;
}

TEST(CrosswordTest, WordsCrossAndNothingElseCanBeRead) {
  // Laying depends on chance, so a fixed seed makes the 200 rounds repeatable.
  Random::SetSeed(3);
  const std::vector<std::string> texts = {"TEA", "EAT", "SEA", "STEAM", "MATES", "TEAMS", "MEAT", "SAME"};
  size_t most = 0;
  for (int round = 0; round < 200; round++) {
    Crossword crossword(9, 9);
    crossword.Lay(texts);
    auto rows = Draw(crossword);
    ASSERT_FALSE(rows.empty());
    ASSERT_LE(crossword.Width(), 9);
    ASSERT_GE(crossword.Width(), crossword.Height());
    std::multiset<std::string> expected, read;
    for (auto& word : crossword.Words()) expected.insert(word.text);
    // Columns are added as further rows, so one loop can read both directions. The height comes
    // from the crossword, because the list of rows grows meanwhile.
    for (size_t x = 0; x < rows[0].size(); x++) {
      rows.push_back("");
      for (size_t y = 0; y < static_cast<size_t>(crossword.Height()); y++) rows.back() += rows[y][x];
    }
    for (const std::string& row : rows)
      for (const std::string& word : Strings::Split(row, " ", false))
        if (word.size() > 1) read.insert(word);
    // Two words lying side by side would form chance pairs of letters, which would turn up here as
    // words nobody laid.
    ASSERT_EQ(read, expected);
    most = std::max(most, expected.size());
  }
  // Some words may find no place, but at least one round must fit six of the eight.
  EXPECT_GE(most, 6);
}

TEST(CrosswordTest, AnswersThatCrossNoOtherBecomeExtraWords) {
  GameLevel level;
  level.word = "H|O|R|S|E";
  level.answers = "CAT|HORSE";
  LevelBuilder::GenerateNewGrid(level, 100);
  // CAT shares no letter with HORSE, so it cannot cross it and moves to the extra words. HORSE
  // alone fills one row of five cells.
  EXPECT_EQ(level.answers, "HORSE");
  EXPECT_EQ(level.extraWords, "CAT");
  EXPECT_EQ(level.coords, "0,0,0");
  EXPECT_EQ(level.gridSize, "1|5");
}
}  // namespace
