/*
 * Stores a half-played level under one key and builds its field again from that. ZMRGame fills the
 * tiles and rows before Save and reads them back in Restore, while Level makes the fresh ZMRLevel
 * that such a state belongs to. The ways to spell the words are not taken from the store but
 * searched anew, and the level code then proves whether the result is the same level.
 */
#include "titles/pastellio/ZMRLevelProgress.h"

#include "core/app/App.h"
#include "engine/values/Json.h"
#include "engine/values/Strings.h"
#include "player/Player.h"
#include "titles/pastellio/ZMRWords.h"

namespace {
constexpr const char* key = "zmr_level_status";

Json Texts(const std::vector<std::string>& texts) { return Json::Array({texts.begin(), texts.end()}); }

void Append(const Json& list, std::vector<std::string>& texts) {
  for (const Json& item : list.Items()) texts.push_back(item.ToText());
}
}  // namespace

std::string ZMRTrackingLevelComplete::ToString() const {
  return Json::Object(
             {{"hints_used", hintsUsed}, {"extra_words_found", extraWordsFound}, {"trial_hints_used", trialHintsUsed}})
      .Write();
}

void ZMRTrackingLevelComplete::Load(const Json& saved) {
  hintsUsed = saved["hints_used"].AsInt(hintsUsed);
  extraWordsFound = saved["extra_words_found"].AsInt(extraWordsFound);
  trialHintsUsed = saved["trial_hints_used"].AsInt(trialHintsUsed);
}

void ZMRLevelProgress::Load() {
  if (!Store::Has(key)) return;
  Json saved;
  Json::Parse(Store::GetText(key), saved);
  if (saved["player_level"].AsInt() != App::Player().level) return Delete();
  levelCode = saved["level_code"].AsText();
  // Append adds to what is there, so Load expects empty lists.
  Append(saved["grid_tiles"], gridTiles);
  Append(saved["word_region_letters"], wordRegionLetters);
  Json tracking;
  // The tracking was saved as a text inside the JSON, so it has to be parsed a second time.
  Json::Parse(saved["tracking_level_complete"].AsText(), tracking);
  trackingLevelComplete.Load(tracking);
}

void ZMRLevelProgress::Save() {
  Store::SetText(key, Json::Object({{"grid_tiles", Texts(gridTiles)},
                                    {"word_region_letters", Texts(wordRegionLetters)},
                                    {"player_level", App::Player().level},
                                    {"level_code", levelCode},
                                    {"tracking_level_complete", trackingLevelComplete.ToString()}})
                          .Write());
}

void ZMRLevelProgress::Delete() { DeleteKey(key); }

std::optional<ZMRLevel> ZMRLevelProgress::Level() const {
  constexpr size_t largest = 20;
  std::vector<std::string> rows;
  for (const std::string& text : gridTiles) {
    Json saved;
    Json::Parse(text, saved);
    Tile tile;
    tile.Deserialize(saved["tile"]);
    // A negative place turns into a huge number here, so one comparison refuses both ends.
    const size_t x = static_cast<size_t>(tile.x), y = static_cast<size_t>(tile.y);
    if (x >= largest || y >= largest) return {};
    rows.resize(std::max(rows.size(), y + 1), std::string(largest, Tile::InvalidChar));
    rows[y][x] = tile.letter;
  }
  size_t width = 0;
  // A row of holes finds nothing, and npos + 1 wraps to 0. The widest row then sets the width for
  // all, cutting off the spare columns on the right.
  for (const std::string& row : rows) width = std::max(width, row.find_last_not_of(Tile::InvalidChar) + 1);
  for (std::string& row : rows) row.resize(width);

  ZMRLevel level(rows);
  ZMRWords words;
  // Takes the part after the last bracket: "[A,C,T][ACT,CAT]" leaves "ACT,CAT]", and the closing
  // bracket is cut from the last word.
  for (const std::string& word : Strings::Split(levelCode.substr(levelCode.rfind('[') + 1), ",", false))
    words.AddWord(word.substr(0, word.find(']')));
  words.HideIn(level);
  // Removed tiles keep their letter in the saved state, so the code can match at whatever point
  // the game was left.
  if (level.words.empty() || level.GetUniqueId() != levelCode) return {};
  return level;
}
