#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "ui/Localization.h"

// An animal that the stars of daily challenges bring.
struct ZooTile {
  std::string_view name;  // by which the game server knows it
  Phrase title;
  int requiredStars;
  const char* funFact;

  std::string Picture() const;
};

// Everybody who asks gets the same tiles, so they may be compared by their addresses.
class ZooTilePool {
 public:
  static const std::vector<ZooTile>& LifetimeZooTiles();  // the cheapest first
  static const std::vector<ZooTile>& MonthlyZooTiles();
  static const ZooTile* FindMonthly(std::string_view name);  // none for a name that no tile bears
};
