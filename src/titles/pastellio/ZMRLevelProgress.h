#pragma once

#include <string>
#include <vector>

#include "player/Progression.h"
#include "titles/pastellio/ZMRLevel.h"

// What analytics hear of a level once it is solved.
struct ZMRTrackingLevelComplete {
  int hintsUsed = 0;
  int extraWordsFound = 0;
  int trialHintsUsed = 0;  // free ones

  std::string ToString() const;
  void Load(const class Json& saved);  // what is missing or no number stays
};

// A level of Pastellio that was left half done, kept for this player level only.
class ZMRLevelProgress : public Progression {
 public:
  std::vector<std::string> gridTiles;          // a tile each, row by row
  std::vector<std::string> wordRegionLetters;  // a row each: "1" for a letter that shows, "0" for a hidden one
  std::string levelCode;                       // the level's letters and words
  ZMRTrackingLevelComplete trackingLevelComplete;

  // The level as it was begun, since an update may have made another one of that number.
  std::optional<ZMRLevel> Level() const;

  void Load() override;
  void Save() override;
  void Delete() override;
};
