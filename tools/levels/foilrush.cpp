#include <cstdio>

#include "titles/foilrush/cards/CardLayout.h"

// Lays out each scratch card of Foilrush again and again for every prize, adds up what a player sees by the card's
// rule, and names those that show something else than they pay.
int main() {
  constexpr int dearest = 500, times = 1000;
  constexpr const char* names[] = {"Path to Riches", "Hot Cash", "Big Money", "Gold Mine", "Devil Dollars"};
  Random chance(1);
  int wrong = 0;
  for (int card = 0; card < static_cast<int>(std::size(names)); card++) {
    auto type = static_cast<ScratcherGameType>(card);
    for (int prize = 0; prize <= dearest; prize++) {
      int differ = 0, shown = 0;
      for (int i = 0; i < times; i++)
        if (int worth = CardLayout::Make(type, prize, chance).Worth(type); worth != prize) differ++, shown = worth;
      if (differ)
        std::printf("%s for %d cents: %d of %d differ, as one with %d\n", names[card], prize, differ, times, shown);
      wrong += differ;
    }
    std::printf("%s: each prize up to %d cents laid out %d times\n", names[card], dearest, times);
  }
  return wrong > 0;
}
