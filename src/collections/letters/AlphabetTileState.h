#pragma once

#include <string>

#include "play/PlayingLevel.h"

// The letter tile on the board, or what is still known of the last one.
struct AlphabetTileState {
  std::string letter;        // empty while there is none
  int line = -1, cell = -1;  // where it lies
  // The level that got it.
  int level = 0;
  GameplayMode mode = GameplayMode::NormalProgression;
  std::string pack;
  std::string rarity;
  bool collected = false;
  int levelsLapsed = 0;  // completed since

  static AlphabetTileState Load();
  void Save() const;

  void SetLevel();  // to the one that is played
  bool IsOfThisLevel() const;
};
