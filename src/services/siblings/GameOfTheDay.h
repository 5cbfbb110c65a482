#pragma once

// Presents one of the studio's other games each day.
class GameOfTheDay {
 public:
  static bool IsAvailableAndMustShow() { return false; }
};
