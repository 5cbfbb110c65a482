/*
 * Puts word pieces in a row until they spell a wanted word, and checks turning pieces back, a full
 * row, ambiguous pieces and the dealt levels. Choose and TurnBack take the number of a piece, not
 * its place in the row, and return true when that move completes a word.
 */
#include "minigames/wordbubbles/WordBubblesLevel.h"

#include <gtest/gtest.h>

#include "engine/storage/Resources.h"

namespace {
TEST(WordBubblesLevelTest, AWordIsFoundAsSoonAsItsPiecesStandInOrder) {
  WordBubblesLevel level("COLOR", {"GREEN", "BLUE"}, {"GR", "EEN", "BL", "UE"});
  EXPECT_FALSE(level.Choose(2));
  EXPECT_FALSE(level.Choose(0));
  EXPECT_FALSE(level.Choose(3));
  EXPECT_TRUE(level.TurnBack(0));  // BL UE remain, and close up
  EXPECT_FALSE(level.IsAfloat(2));
  EXPECT_FALSE(level.Choose(2));  // gone
  for (size_t next : {0u, 1u}) EXPECT_EQ(level.Choose(next), next == 1);
  EXPECT_TRUE(level.IsComplete());
}

TEST(WordBubblesLevelTest, AFullRowGoesBack) {
  WordBubblesLevel level("", {"FAB"}, {"A", "B", "C", "D", "E", "F"});
  for (size_t i = 0; i < 6; i++) level.Choose(i);
  // The row gave back its first five pieces, so F stands alone, and A and B are what FAB still
  // needs.
  EXPECT_EQ(level.Chosen(), std::vector<size_t>{5});
  EXPECT_EQ(level.Way(), (std::vector<size_t>{0, 1}));
}

TEST(WordBubblesLevelTest, KnowsWordsThatWrongPiecesSpell) {
  // PI, RA and TE also spell PIRATE, which would use up pieces that PIRANHA needs. The two equal
  // CAN pieces below can be swapped without harm.
  EXPECT_TRUE(WordBubblesLevel("", {"PIRATE", "PIRANHA"}, {"PIR", "ATE", "PI", "RA", "NHA", "TE"}).IsAmbiguous());
  EXPECT_FALSE(WordBubblesLevel("", {"CANDLE", "CANARY"}, {"CAN", "DLE", "CAN", "ARY"}).IsAmbiguous());
}

TEST(WordBubblesDealerTest, EveryRowOfTheGameCanBeSolved) {
  WordBubblesDealer dealer(Resources::Text("minigames/WordBubbles/WordGameCategoriesCategories").value_or(""),
                           Resources::Text("minigames/WordBubbles/WordBubblesLevelData").value_or(""));
  EXPECT_EQ(dealer.Row(0).TimeLength, 0);
  EXPECT_EQ(dealer.Row(5000).FragmentsCount, 12);
  for (int row = 1; row < 200; row++) {
    int wanted = dealer.Row(row).FragmentsCount;
    WordBubblesLevel level = dealer.Deal(wanted);
    size_t pieces = level.Elements().size();
    EXPECT_TRUE(pieces >= static_cast<size_t>(wanted) && pieces <= WordBubblesLevel::bubbles) << pieces;
    EXPECT_FALSE(level.IsAmbiguous());
    // The way must still lead on before every tap and the level be complete after the last, so no
    // piece is left over.
    for (size_t taps = 0; taps < pieces; taps++) {
      ASSERT_FALSE(level.Way().empty());
      level.Choose(level.Way().front());
    }
    EXPECT_TRUE(level.IsComplete());
  }
}
}  // namespace
