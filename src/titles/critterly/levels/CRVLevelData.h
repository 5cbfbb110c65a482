#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/values/Json.h"
#include "titles/critterly/CRVGameEcon.h"

namespace Critterly {
// One column of letters, the lowest first, with what hides, holds or lifts each of them, and at most one pet on top.
struct ColData {
  static constexpr char TILE_PROP_ON = 'x', TILE_PROP_NULL = '-';

  int Id = 0;  // its place on the board
  int maxHeight = 0;
  bool initialPet = false;                  // a pet stands on it
  CritterType petType = CritterType::None;  // the next one in turn, when it is to have a pet
  int petTimerCount = 0;
  std::string letters;     // given by the level; without any they are drawn
  std::string letterData;  // now; '-' below a crate
  std::string tileCrateData, tileSpiderwebData, tileBalloonData, tileButterflyData;

  static std::optional<ColData> Parse(int id, const Json& column);
  Json ToSerializableDictionary() const;

  int Height() const { return static_cast<int>(letterData.size()); }
  bool IsTileCrate(int row) const { return IsOn(tileCrateData, row); }
  bool IsTileBalloon(int row) const { return IsOn(tileBalloonData, row); }
  bool IsTileSpiderweb(int row) const { return IsOn(tileSpiderwebData, row); }
  bool IsTileButterfly(int row) const { return IsOn(tileButterflyData, row); }
  void SetTileCrate(int row, bool isOn) { Set(tileCrateData, row, isOn); }
  void SetTileBalloon(int row, bool isOn) { Set(tileBalloonData, row, isOn); }
  void SetTileSpiderweb(int row, bool isOn) { Set(tileSpiderwebData, row, isOn); }
  void SetTileButterfly(int row, bool isOn) { Set(tileButterflyData, row, isOn); }
  bool IsSelectable(int row) const { return !IsTileCrate(row) && !IsTileSpiderweb(row); }

  void AddTile(char letter, bool fromBottom = false);
  void RemoveTile(int row);  // those above move down
  void ModifyTileLetter(int row, char letter);
  void SetPet(CritterType type, int moves);
  void ClearPet();

 private:
  static bool IsOn(const std::string& flags, int row) {
    return row >= 0 && row < std::ssize(flags) && flags[static_cast<size_t>(row)] == TILE_PROP_ON;
  }
  static void Set(std::string& flags, int row, bool isOn);
};

// A level: its columns, and how many pets there are to rescue. It changes while it is played.
struct CRVLevelData {
  std::vector<ColData> colData;
  int totalInitialPets = 0;  // at once on the board
  int petsExtra = 0;         // come later
  int level = 0;
  float crateChance = 0, spiderWebChance = 0, balloonChance = 0;
  int butterflyAmount = 0;
  int PetsRequired() const { return totalInitialPets + petsExtra; }

  // None, with a line in the log, for what is no level.
  static std::optional<CRVLevelData> Parse(const Json& level);
  static std::optional<CRVLevelData> FromJSON(std::string_view text);
  Json ToSerializableDictionary() const;
  std::string ToJSON() const { return ToSerializableDictionary().Write(); }

  // A new level of the device's own making, still without letters.
  static CRVLevelData CreateRandom(int levelId, const LevelTuning& tuning = CRVGameEcon::Levels());
  // Draws the letters that are not given, so that the free ones spell a word.
  void InitializeLetterData(bool useEasyLetters);

  void AddColumn(ColData column);  // in its place

  // Crates and webs open only beside letters that are used. What lies behind a column of nothing but crates might stay
  // closed for ever, and whoever stands on it with it. True where that can't happen, whatever words are found.
  bool CanAlwaysBeEmptied() const;
};
}  // namespace Critterly
