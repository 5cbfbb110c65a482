#pragma once

#include <string>

// How far the player has come in a minigame.
struct MinigameRank {
  std::string rankName;
  int rankLevel = 0;
};

// Runs the minigame that is being played.
class MinigameManager {
 public:
  static MinigameManager* Instance() { return nullptr; }
  std::string currentMinigameName;
  MinigameRank currentRank;
};
