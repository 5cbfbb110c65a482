/*
 * Climbs from one word to another by changing single letters, and checks which letters are
 * offered, which moves are refused and what the shortest way is. Words are looked up by length,
 * and those recently on the ladder are not offered again. The start word counts as one of them.
 */
#include "minigames/wordladder/WordLadderLevel.h"

#include <gtest/gtest.h>

namespace {
const WordLadderLevel::Words words{
    {3, {"CAT", "COT", "DOT", "DOG", "COG"}},
    {4, {"COLD", "CORD", "WORD", "WARD", "WARM", "LORD", "COED", "BOLD"}},
};

TEST(WordLadderLevelTest, OffersWhatMakesAWordButNoneOfTheLastFive) {
  WordLadderLevel cold("COLD", "WARM", words);
  // CO?D fits CORD and COED; COLD itself is where the ladder stands.
  EXPECT_EQ(cold.GenerateLettersForTappedLetter(2), "ER");
  EXPECT_EQ(cold.GenerateLettersForTappedLetter(1), "");
  EXPECT_FALSE(cold.SubmitLetter(2, 'X'));
  EXPECT_TRUE(cold.SubmitLetter(2, 'R'));
  EXPECT_EQ(cold.GenerateLettersForTappedLetter(0), "LW");
  EXPECT_EQ(cold.GenerateLettersForTappedLetter(2), "E");  // COLD was there before
  for (auto [place, letter] : std::vector<WordLadderLevel::Step>{{0, 'W'}, {1, 'A'}, {3, 'M'}})
    EXPECT_TRUE(cold.SubmitLetter(place, letter));
  EXPECT_TRUE(cold.IsSolved());
  EXPECT_FALSE(cold.SubmitLetter(3, 'D'));
}

TEST(WordLadderLevelTest, AfterFiveWordsTheOldestMayComeAgain) {
  WordLadderLevel climb("COLD", "WARM", words);
  for (auto [place, letter] : std::vector<WordLadderLevel::Step>{{2, 'R'}, {0, 'L'}, {0, 'W'}, {1, 'A'}})
    ASSERT_TRUE(climb.SubmitLetter(place, letter));
  EXPECT_EQ(climb.Ladder().front(), "COLD");
  // The ladder holds COLD, CORD, LORD, WORD and WARD, so the O that leads back to WORD is left
  // out.
  EXPECT_EQ(climb.GenerateLettersForTappedLetter(1), "");  // WORD
  WordLadderLevel pet("CAT", "DOG", words);
  for (auto [place, letter] : std::vector<WordLadderLevel::Step>{{1, 'O'}, {2, 'G'}})
    ASSERT_TRUE(pet.SubmitLetter(place, letter));
  EXPECT_EQ(pet.GenerateLettersForTappedLetter(0), "D");
}

TEST(WordLadderLevelTest, KnowsAShortestWay) {
  WordLadderLevel cold("COLD", "WARM", words);
  std::string way;
  // A step adds five characters, so the loop gives up after eight steps if it never arrives.
  while (!cold.IsSolved() && way.size() < 40) {
    auto [place, letter] = cold.NextStep();
    ASSERT_TRUE(cold.SubmitLetter(place, letter));
    way += cold.ChosenWord() + " ";
  }
  EXPECT_EQ(way, "CORD WORD WARD WARM ");
}
}  // namespace
