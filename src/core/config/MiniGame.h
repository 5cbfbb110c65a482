#pragma once  // answered by minigames/shell/MiniGame.cpp, as that asks the economy

#include <string>

#include "engine/objects/ClassInfo.h"

// What the title knows of a minigame without running it: its "Minigame.json".
struct MiniGame {
  std::string id;    // its progress is stored under it
  std::string name;  // English always: for analytics and the coins' ledger
  std::string scene;
  std::string sprite;   // its emblem
  std::string color;    // of its stall
  std::string dlcPack;  // its name among the server's tuning values
  int unlockLevel = 0;
  int deeplinkIndex = 0;  // its number in links, from 1
  bool enabled = true;    // others are for developers
  bool download = false;  // doesn't come with the game
  std::string folder;     // where it lies among the resources

  int UnlockLevel() const;   // the server may say otherwise
  std::string Sign() const;  // its name in the player's language
  bool CanBePlayed() const;

  static void Describe(Members<MiniGame>& m);
};
