#pragma once

#include <string_view>
#include <vector>

#include "engine/values/Random.h"

// The five cards, in the order of their prices: each costs once more what the first one does.
enum class ScratcherGameType { PathToRiches, HotCash, BigMoney, GoldMine, DevilDollars };

enum class CardSymbol { None, Star, Die, Note, BurningNote, Crown, Diamond };

// What a cell shows once its foil is gone.
struct CardCell {
  int cents = 0;    // 0: no amount
  int number = -1;  // -1: none
  CardSymbol symbol = CardSymbol::None;
  bool wins = false;  // has a part in the prize
};

// Turns a prize into what lies under the foil, so that the card's rule adds up to just that prize.
struct CardLayout {
  static CardLayout Make(ScratcherGameType type, int prize, Random& chance);  // in cents, 0 for a blank

  // What the player reads off it by the rule that the card states.
  int Worth(ScratcherGameType type) const;

  std::vector<CardCell> cells;
  std::vector<CardCell> bonus;  // one, on the cards that have it; it always counts
  std::vector<int> coins;       // Gold Mine: the player's numbers
};
