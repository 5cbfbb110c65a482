#pragma once

#include <string>
#include <vector>

#include "player/Progression.h"

// What analytics hear of a level once it is solved.
struct ZMRTrackingLevelComplete {
  int hintsUsed = 0;
  int extraWordsFound = 0;
  int trialHintsUsed = 0;  // free ones

  std::string ToString() const;
  void Load(const class Json& saved);  // what is missing or no number stays
};

// A level of Pastellio that was left half done. It is kept for this very level and player level only.
class ZMRLevelProgress : public Progression {
 public:
  std::vector<std::string> gridTiles;          // a tile each, row by row
  std::vector<std::string> wordRegionLetters;  // a row each: "1" for a letter that shows, "0" for a hidden one
  std::string levelCode;                       // of the level that this belongs to; set before loading
  ZMRTrackingLevelComplete trackingLevelComplete;

  void Load() override;
  void Save() override;
  void Delete() override;
};
