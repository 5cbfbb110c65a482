/*
 * Fills a level from an entry of the level data and turns it into text and back. Lists of words
 * are single strings parted by bars. The JSON form also keeps the state of play, such as progress
 * and counters, while the form parted by # holds just the nine fields that describe the level.
 * Reading goes through SetLevelName in each case, so that the index follows the name. The last
 * methods tidy, merge and split the lists of words.
 */
#include "levels/GameLevel.h"

#include "engine/values/Random.h"
#include "engine/values/Strings.h"

namespace {
// What is saved beside the lists of words, each under its key.
constexpr std::pair<const char*, int GameLevel::*> counters[] = {
    {"goldenPearsExDifficulty", &GameLevel::goldenPearsExtraDifficulty},
    {"goldenPearsStreaks", &GameLevel::goldenPearsStreaks},
    {"goldenPearsStreaksSub", &GameLevel::goldenPearsStreaksSubBonus},
    {"goldenPearsExWords", &GameLevel::goldenPearsExtraWords},
    {"goldenPearsExWordsSub", &GameLevel::goldenPearsExtraWordsSubBonus},
    {"highestWordStreak", &GameLevel::highestWordStreak},
};

// FromJSON passes over null, so a text that was empty when saved does not overwrite what the level
// holds.
Json OrNull(const std::string& text) { return text.empty() ? Json() : Json(text); }
}  // namespace

GameLevel GameLevel::FromEntry(const Json& entry, const std::string& language) {
  GameLevel level;
  level.word = entry["l"].ToText();
  level.answers = entry["r"].ToText();
  // With "a|b" here and "c" among the further words, extraWords becomes "a|b|c" while
  // availExtraReq stays "a|b". It therefore has to be copied before they are joined.
  level.extraWords = entry["e"].ToText();
  // The further ones are too rare to be asked for.
  level.availExtraReq = level.extraWords;
  std::string more = entry["d"].ToText();
  if (!more.empty()) level.extraWords += (level.extraWords.empty() ? "" : "|") + more;
  std::string name = entry["n"].ToText();
  // A level without a name goes by its letters with the bars taken out, so "ab|cd" gives "abcd".
  level.SetLevelName(name.empty() ? level.MainWord() : name);
  // The layout and the grid's size are taken together or not at all.
  if (std::string layout = entry["m"].ToText(); !layout.empty() && !entry["g"].IsNull()) {
    level.coords = layout;
    level.gridSize = entry["g"].ToText();
  }
  level.avgCompletionTime = -1;
  Strings::Parse(entry["c_t"].ToText(), level.avgCompletionTime);
  level.language = language;
  return level;
}

std::string GameLevel::MainWord() const { return Strings::Replace(word, "|", ""); }

std::vector<std::string> GameLevel::GetLevelProgress() const {
  // The first entry is held back, so three entries give the last two. An empty list must return
  // here, as there would be nothing to step over.
  if (levelProgress.empty()) return {};
  return {levelProgress.begin() + 1, levelProgress.end()};
}

void GameLevel::SetLevelName(std::string_view name) {
  lvlName = name;
  // An empty name clears lvlName but leaves levelIndex as it was.
  if (name.empty()) return;
  levelIndex = 0;
  Strings::Parse(name, levelIndex);
}

std::string GameLevel::ToJSON() const {
  Json progress = Json::Array();
  for (const std::string& entry : levelProgress) progress.Add(entry);
  Json json = Json::Object({{"word", word},
                            {"answers", answers},
                            {"extraWords", extraWords},
                            {"levelName", OrNull(lvlName)},
                            {"playerLevel", playerLevel},
                            {"coords", OrNull(coords)},
                            {"gridSize", OrNull(gridSize)},
                            {"completed", completed},
                            {"availExtraReq", availExtraReq},
                            {"avgCompletionTime", avgCompletionTime},
                            {"levelProgress", progress},
                            {"wordsCount", actualWordCount},
                            {"isChallengingLevel", isChallengingLevel}});
  // FromJSON walks the same table, so a new counter needs only a row there. Changing a key loses
  // the values saved under the old one.
  for (auto& [key, member] : counters) json.Set(key, this->*member);
  json.Set("language", language);
  return json.Write();
}

// Reads over the level as it stands: what the text lacks keeps its present value. Text that is not
// a JSON object returns false before any field is touched.
bool GameLevel::FromJSON(std::string_view text) {
  Json json;
  if (!Json::Parse(text, json) || !json.IsObject()) return false;
  auto read = [&](const char* key, std::string& field) {
    if (!json[key].IsNull()) field = json[key].ToText();
  };
  read("word", word);
  read("answers", answers);
  read("extraWords", extraWords);
  read("coords", coords);
  read("gridSize", gridSize);
  read("availExtraReq", availExtraReq);
  read("language", language);
  if (!json["levelName"].IsNull()) SetLevelName(json["levelName"].ToText());
  playerLevel = json["playerLevel"].AsInt(playerLevel);
  completed = json["completed"].AsBool(completed);
  isChallengingLevel = json["isChallengingLevel"].AsBool(isChallengingLevel);
  avgCompletionTime = json["avgCompletionTime"].AsFloat(avgCompletionTime);
  for (auto& [key, member] : counters) this->*member = json[key].AsInt(this->*member);
  actualWordCount = json["wordsCount"].AsInt(actualWordCount);
  // Without a list the present progress stays. With one it is cleared first, so that reading twice
  // does not double it.
  if (!json["levelProgress"].IsArray()) return true;
  levelProgress.clear();
  for (const Json& entry : json["levelProgress"].Items()) levelProgress.push_back(entry.ToText());
  return true;
}

// Fields are known by their place alone, so the order must match Deserialize and no field may
// contain a #. Progress, counters and completion are not kept here.
std::string GameLevel::Serialize() const {
  return Strings::Join(
      {word, answers, extraWords, lvlName, coords, gridSize, availExtraReq, language, Json(avgCompletionTime).ToText()},
      "#");
}

GameLevel GameLevel::Deserialize(std::string_view text) {
  GameLevel level;
  if (text.empty()) return level;
  auto fields = Strings::Split(text, "#");
  // Makes every index below valid: a text with only two fields leaves the other seven empty, and
  // fields beyond the ninth are dropped.
  fields.resize(9);
  level.word = fields[0];
  level.answers = fields[1];
  level.extraWords = fields[2];
  level.SetLevelName(fields[3]);
  level.coords = fields[4];
  level.gridSize = fields[5];
  level.availExtraReq = fields[6];
  level.language = fields[7];
  Strings::Parse(fields[8], level.avgCompletionTime);
  return level;
}

std::string GameLevel::ToString() const {
  Json progress = Json::Array();
  for (const std::string& entry : levelProgress) progress.Add(entry);
  // The labels differ from the JSON keys, and the golden pears are given as one total, so this
  // text is for reading only.
  const std::pair<const char*, std::string> lines[] = {
      {"word", word},
      {"answers", answers},
      {"extraWords", extraWords},
      {"levelName", lvlName},
      {"coords", coords},
      {"grid", gridSize},
      {"language", language},
      {"avg comp time", Json(avgCompletionTime).ToText()},
      {"level_progress", progress.Write()},
      {"words_count", std::to_string(actualWordCount)},
      {"is_challenging_level", Json(isChallengingLevel).ToText()},
      {"golden_pears", std::to_string(GoldenPears())},
      {"aer", availExtraReq},
  };
  std::string text = "GameLevel: ";
  for (auto& [label, value] : lines) text += std::string(label) + ": " + value + "\n";
  return text;
}

void GameLevel::SetupActualWords() {
  // Takes bars off the end only: "cat|act||" becomes "cat|act". If there is nothing but bars, the
  // search finds no place, adding 1 to that wraps round to 0, and the whole text goes.
  for (std::string* words : {&answers, &extraWords}) words->erase(words->find_last_not_of('|') + 1);
}

void GameLevel::MoveExtraWordsToAllWords() {
  // Without extra words this still leaves a bar at the end, which SetupActualWords removes and
  // GetShuffledWords passes over. availExtraReq keeps its words.
  answers += "|" + extraWords;
  extraWords.clear();
}

std::vector<std::string> GameLevel::GetShuffledWords(std::string_view words) {
  auto list = Strings::Split(words, "|");
  // "cat|act|" splits into three parts with the last one empty, which must not be shuffled in as a
  // word. Just one such part is dropped.
  if (!list.empty() && list.back().empty()) list.pop_back();
  Random::Shared().Shuffle(list);
  return list;
}
