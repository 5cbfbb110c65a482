#include "titles/foilrush/cards/CardLayout.h"

#include <gtest/gtest.h>

namespace {
// Each prize in many shapes: what a player adds up by the card's own rule is what the card pays. tools/levels/foilrush
// tries a thousand of each.
TEST(CardLayoutTest, EveryCardShowsWhatItPays) {
  Random chance(7);
  for (auto type : {ScratcherGameType::PathToRiches, ScratcherGameType::HotCash, ScratcherGameType::BigMoney,
                    ScratcherGameType::GoldMine, ScratcherGameType::DevilDollars})
    for (int prize = 0; prize <= 130; prize++)
      for (int i = 0; i < 40; i++) {
        CardLayout card = CardLayout::Make(type, prize, chance);
        ASSERT_EQ(card.Worth(type), prize) << "card " << static_cast<int>(type);
        for (const CardCell& cell : card.cells) ASSERT_GE(cell.cents, 0) << prize;
      }
}

TEST(CardLayoutTest, GoldMineTellsNothingBeforeItIsScratched) {
  Random chance(7);
  for (int i = 0; i < 200; i++) {
    CardLayout card = CardLayout::Make(ScratcherGameType::GoldMine, i % 20, chance);
    std::vector<int> numbers = card.coins;
    for (const CardCell& cell : card.cells)
      if (cell.number > 0 && !cell.wins) numbers.push_back(cell.number);
    std::ranges::sort(numbers);
    EXPECT_EQ(std::ranges::adjacent_find(numbers), numbers.end());
  }
}
}  // namespace
