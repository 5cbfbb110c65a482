#pragma once

#include <string>
#include <vector>

// The books that players can collect.
class BookList {
 public:
  // Among which a player chooses for each finished book of levels. Where there are none, chance chooses.
  static inline std::vector<std::vector<std::string>> bookOptionsSkus;
};
