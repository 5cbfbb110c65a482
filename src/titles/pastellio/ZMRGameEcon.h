#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "economy/GameEcon.h"

// Each word that is right brings letters of others; long ones bring two.
struct LettersReward {
  static int GetRewardByWordLength(size_t length) { return length < 3 ? 0 : length < 6 ? 1 : 2; }
};

// Pastellio's prices, and the tables from which its levels are made.
class ZMRGameEcon : public GameEcon {
 public:
  ZMRGameEcon() { starterPackEnabled = false; }

  struct Letter {
    char letter;
    int dist;  // its share of English texts, in thousandths of a percent
  };
  // Five rows of five cells, '_' for a hole; where it tells a shape only, '*' for a tile.
  using Field = std::vector<std::string>;

  static const std::array<Letter, 26> lettersDist;
  static const std::vector<Field> ftux;     // two by two letters each
  static const std::vector<Field> layouts;  // shapes of 4 to 20 tiles, small ones first
  static const std::vector<std::array<int, 2>> levelDefinitions;
  static const std::map<int, int> WordPoints;  // by length
  static constexpr int LetterRemoval = 10;
  static constexpr std::array<double, 5> requiredPorcentages{0.3, 0.4, 0.5, 0.6, 0.7};
};
