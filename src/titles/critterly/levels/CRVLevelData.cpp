/*
 * Turns levels and their columns into JSON and back, and edits the tiles of a column. A column is
 * a set of parallel strings, one for the letters and four for the flags, where the same index
 * means the same row, counted from the bottom. AddTile and RemoveTile therefore change all five
 * together. Reading is strict about level number and column height, and lenient about other
 * numbers, which fall back to defaults or limits.
 */
#include "titles/critterly/levels/CRVLevelData.h"

#include "engine/log/Log.h"
#include "engine/values/Strings.h"
#include "titles/critterly/CRVGameEcon.h"

namespace Critterly {
namespace {
constexpr int most = 100;  // pets and rows: far above what anybody plays

// Numbers may also be written as texts. One that is there but can't be read counts as 0.
template <class T>
T Number(const Json& told, T absent) {
  // Only a missing value gets the default: with a default of 5, nothing gives 5, "12" gives 12 and
  // "abc" gives 0.
  if (told.IsNull()) return absent;
  T number = 0;
  Strings::Parse(told.ToText(), number);
  return number;
}

// Without these a level can't be played, so a damaged one is refused.
bool ReadStrictly(const Json& told, int& number) { return told.IsNull() || Strings::Parse(told.ToText(), number); }

Json TextOrNull(const std::string& text) { return text.empty() ? Json() : Json(text); }
}  // namespace

std::optional<ColData> ColData::Parse(int id, const Json& column) {
  ColData read;
  // Refuses heights outside 0 to 100, which also bounds the strings that are filled up to that
  // height below.
  if (!column.IsObject() || !ReadStrictly(column["mch"], read.maxHeight) || read.maxHeight < 0 || read.maxHeight > most)
    return {};
  read.Id = id;
  // Only the exact text "True" sets a pet. Without it, type and timer are not even read and keep
  // their defaults.
  read.initialPet = column["ip"].ToText() == "True";
  if (read.initialPet) {
    read.petType = static_cast<CritterType>(Number(column["cpid"], static_cast<int>(CritterType::None)));
    if (!IsPet(read.petType)) read.petType = CritterType::None;
    read.petTimerCount = Number(column["cptm"], 0);
  }
  read.letters = column["il"].AsText();
  read.letterData = column["ldt"].AsText();
  const std::pair<const char*, std::string*> kinds[] = {{"tlcr", &read.tileCrateData},
                                                        {"tlsw", &read.tileSpiderwebData},
                                                        {"tlbl", &read.tileBalloonData},
                                                        {"tlbf", &read.tileButterflyData}};
  // Before letters are laid the flags must cover the full height, afterwards each letter. With a
  // height of 4, no "ldt" and "x" for the crates, the crates become "x---".
  const size_t rows = column["ldt"].IsNull() ? static_cast<size_t>(read.maxHeight) : read.letterData.size();
  for (auto [key, flags] : kinds) {
    *flags = column[key].AsText();
    // Fills up but never cuts, so flags beyond the letters are kept.
    flags->resize(std::max(rows, flags->size()), TILE_PROP_NULL);
  }
  return read;
}

// Uses the keys that Parse reads; a key changed here has to change there too, or the value is lost
// on the way back.
Json ColData::ToSerializableDictionary() const {
  return Json::Object({{"ip", initialPet},
                       {"cpid", static_cast<int>(petType)},
                       {"cptm", petTimerCount},
                       {"mch", maxHeight},
                       {"il", TextOrNull(letters)},
                       {"ldt", letterData},
                       {"tlcr", tileCrateData},
                       {"tlsw", tileSpiderwebData},
                       {"tlbl", tileBalloonData},
                       {"tlbf", tileButterflyData}});
}

void ColData::Set(std::string& flags, int row, bool isOn) {
  // The strings don't grow here: a row outside of them is ignored, so they need their full length
  // beforehand.
  if (row >= 0 && row < std::ssize(flags)) flags[static_cast<size_t>(row)] = isOn ? TILE_PROP_ON : TILE_PROP_NULL;
}

void ColData::AddTile(char letter, bool fromBottom) {
  const size_t row = fromBottom ? 0 : letterData.size();
  letterData.insert(row, 1, letter);
  for (std::string* flags : {&tileCrateData, &tileSpiderwebData, &tileBalloonData, &tileButterflyData}) {
    // insert throws when the position lies behind the end, so short flags are filled up first.
    // Adding on top of "abc" with crates "x" makes them "x--" and then "x---".
    flags->resize(std::max(flags->size(), row), TILE_PROP_NULL);
    flags->insert(row, 1, TILE_PROP_NULL);
  }
}

// Takes the same row out of all five strings, so that flags fall with their letters: "cat" with
// crates "--x" becomes "at" with "-x" when row 0 goes.
void ColData::RemoveTile(int row) {
  if (row < 0 || row >= Height()) return;
  for (std::string* rows : {&letterData, &tileCrateData, &tileSpiderwebData, &tileBalloonData, &tileButterflyData})
    if (row < std::ssize(*rows)) rows->erase(static_cast<size_t>(row), 1);
}

void ColData::ModifyTileLetter(int row, char letter) {
  if (row >= 0 && row < Height()) letterData[static_cast<size_t>(row)] = letter;
}

void ColData::SetPet(CritterType type, int moves) {
  initialPet = true;
  petType = type;
  petTimerCount = moves;
}

void ColData::ClearPet() {
  initialPet = false;
  petType = CritterType::None;
  petTimerCount = 0;
}

std::optional<CRVLevelData> CRVLevelData::Parse(const Json& told) {
  CRVLevelData read;
  bool whole = told.IsObject() && ReadStrictly(told["lvl"], read.level);
  for (const Json& column : told["c"].Items())
    if (auto known = ColData::Parse(static_cast<int>(read.colData.size()), column))
      read.colData.push_back(std::move(*known));
    else
      whole = false;
  // One damaged column is enough to refuse the whole level, since leaving it out would shift the
  // ids of those after it.
  if (!whole) return Log::Error("A level can't be read: " + told.Write()), std::nullopt;

  read.petsExtra = std::clamp(Number(told["spr"], 0), 0, most);
  read.totalInitialPets = std::min(Number(told["tip"], 0), most);
  // A missing count, or one below 1, is replaced by the number of columns that start with a pet:
  // pets on two of five columns give 2.
  if (read.totalInitialPets < 1)
    read.totalInitialPets = static_cast<int>(std::ranges::count(read.colData, true, &ColData::initialPet));
  // A chance that is missing takes the value from the game's tuning, while a written 0 stays 0 and
  // turns that kind off.
  const LevelTuning& usual = CRVGameEcon::Levels();
  read.crateChance = Number(told["cratc"], usual.tileChanceCrate);
  read.spiderWebChance = Number(told["spdrc"], usual.tileChanceSpiderweb);
  read.balloonChance = Number(told["blonc"], usual.tileChanceBalloon);
  read.butterflyAmount = Number(told["bfamt"], 0);
  return read;
}

std::optional<CRVLevelData> CRVLevelData::FromJSON(std::string_view text) {
  Json told;
  std::string error;
  if (Json::Parse(text, told, &error)) return Parse(told);
  return Log::Error("A level can't be read: " + error), std::nullopt;
}

Json CRVLevelData::ToSerializableDictionary() const {
  Json columns = Json::Array();
  for (const ColData& column : colData) columns.Add(column.ToSerializableDictionary());
  return Json::Object({{"lvl", level},
                       {"spr", petsExtra},
                       {"tip", totalInitialPets},
                       {"c", columns},
                       {"cratc", crateChance},
                       {"spdrc", spiderWebChance},
                       {"blonc", balloonChance},
                       {"bfamt", butterflyAmount}});
}

void CRVLevelData::AddColumn(ColData column) {
  // The Id is held within the list: among three columns, 7 goes to the end at 3 and -2 to the
  // front at 0. It is read before the column is moved away.
  auto place = std::min<size_t>(colData.size(), static_cast<size_t>(std::max(0, column.Id)));
  colData.insert(colData.begin() + static_cast<std::ptrdiff_t>(place), std::move(column));
}
}  // namespace Critterly
