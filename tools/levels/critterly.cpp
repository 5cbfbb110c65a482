// Makes Critterly's first hundred levels, for both groups of players: draws them, has each played a thousand times by a
// hurried and by a careful person, and keeps what both find right. "critterly try 7" plays those that are there, with
// another seed.
#include <fstream>

#include "Trials.h"
#include "engine/storage/Resources.h"
#include "titles/critterly/levels/CRVDataParser.h"
#include "titles/critterly/levels/CRVWordList.h"
#include "titles/critterly/play/WordPicker.h"

using namespace Critterly;

namespace {
constexpr int attempts = 55, trials = 1000, lastEasyLetters = 15;
constexpr int firstCrate = 4, firstBalloon = 8, firstWeb = 13;
constexpr Trials::Range careful{90, 100};
constexpr const char* folder = "resources/game/Critterly/Levels/";

// How often the hurried player wins.
Trials::Range Wish(int level, double easier) {
  Trials::Range range = level == 1                      ? Trials::Range{100, 100}
                        : level <= 10                   ? Trials::Range{90, 99}
                        : level > 20 && level % 10 == 9 ? Trials::Range{65, 75}
                        : level > 20 && level % 10 == 1 ? Trials::Range{88, 97}
                        : level <= 30                   ? Trials::Range{84, 93}
                                                        : Trials::Range{77, 87};
  return {std::min(range.least + easier, 97.0), std::min(range.most + easier, 100.0)};
}

LevelTuning Tuning(int level) {
  const int pets = CRVGameEcon::PetRequiredDictionary().at(level), atOnce = std::min(pets, level <= 20 ? 2 : 3);
  LevelTuning tuning{.petsInPlayMin = atOnce, .petsInPlayMax = atOnce};
  tuning.additionalPetsMin = tuning.additionalPetsMax = pets - atOnce;
  auto size = [&](int leastColumns, int mostColumns, int leastRows, int mostRows) {
    tuning.levelColumnCountMin = leastColumns;
    tuning.levelColumnCountMax = mostColumns;
    tuning.columnHeightMin = leastRows;
    tuning.columnHeightMax = mostRows;
  };
  level <= 10 ? size(4, 6, 2, 4) : level <= 30 ? size(5, 6, 3, 5) : size(5, 7, 3, 6);
  auto chance = [&](int first, float least, float most) {
    if (level < first) return 0.0f;
    return least + (most - least) * static_cast<float>(level - first) / static_cast<float>(100 - first);
  };
  tuning.tileChanceCrate = chance(firstCrate, 10, 15);
  tuning.tileChanceBalloon = chance(firstBalloon, 5, 8);
  tuning.tileChanceSpiderweb = chance(firstWeb, 4, 8);
  tuning.tileChanceNormal = 100 - tuning.tileChanceCrate - tuning.tileChanceBalloon;
  return tuning;
}

bool Has(const CRVLevelData& level, bool (ColData::*is)(int) const, bool belowPet) {
  for (const ColData& column : level.colData)
    for (int row = 0; row < column.maxHeight; row++)
      if ((column.*is)(row) && (!belowPet || column.initialPet)) return true;
  return false;
}

// What is new is there, and the first balloon takes nobody along.
bool Teaches(const CRVLevelData& level) {
  if (level.level == firstCrate) return Has(level, &ColData::IsTileCrate, false);
  if (level.level == firstWeb) return Has(level, &ColData::IsTileSpiderweb, false);
  return level.level != firstBalloon ||
         (Has(level, &ColData::IsTileBalloon, false) && !Has(level, &ColData::IsTileBalloon, true));
}

Trials::Outcome Play(CRVLevelData level, const WordPicker::Habits& habits) {
  const bool easyLetters = level.level <= lastEasyLetters;
  WordPicker player(habits);
  CRVGameMode game;
  level.InitializeLetterData(easyLetters);
  game.Begin(std::move(level), easyLetters);
  for (int turns = 1;; turns++) {
    auto word = player.Choose(game);
    if (!word) return {false, turns};
    const TurnStep::Kind end = game.PlayWord(*word).back().kind;
    if (end == TurnStep::Won || end == TurnStep::Lost) return {end == TurnStep::Won, turns};
  }
}

Trials Try(const CRVLevelData& level, const WordPicker::Habits& habits, int times, uint64_t seed = 1) {
  return Trials(
      times, [&] { return Play(level, habits); }, seed);
}

double Outside(double value, const Trials::Range& range) {
  return std::max({0.0, range.least - value, value - range.most});
}

// A short trial sorts out most of them.
CRVLevelData Make(int number, double easier) {
  const Trials::Range wish = Wish(number, easier);
  CRVLevelData best;
  double least = 1e9;
  for (int attempt = 0; attempt < attempts && least > 0; attempt++) {
    Random::SetSeed(static_cast<uint64_t>(number * 1000 + attempt) + (easier > 0 ? 500 : 0));
    CRVLevelData level = CRVLevelData::CreateRandom(number, Tuning(number));
    if (!Teaches(level) || Outside(Try(level, WordPicker::hurried, trials / 10).won, wish) > 6) continue;
    double distance = Outside(Try(level, WordPicker::hurried, trials).won, wish);
    if (distance < least) distance += Outside(Try(level, WordPicker::careful, trials).won, careful);
    if (distance < least) best = std::move(level), least = distance;
  }
  return best;
}

// Only what differs from the usual.
Json Short(const CRVLevelData& level) {
  Json columns = Json::Array();
  for (const ColData& column : level.colData) {
    Json written = Json::Object({{"mch", column.maxHeight}});
    if (column.initialPet) written.Set("ip", true);
    for (auto [key, flags] : {std::pair{"tlcr", &column.tileCrateData},
                              {"tlsw", &column.tileSpiderwebData},
                              {"tlbl", &column.tileBalloonData}})
      if (flags->find(ColData::TILE_PROP_ON) != flags->npos) written.Set(key, *flags);
    columns.Add(written);
  }
  return Json::Object(
      {{"lvl", level.level}, {"tip", level.totalInitialPets}, {"spr", level.petsExtra}, {"c", columns}});
}

Json MakeFile(const std::string& name, double easier) {
  // The first one is a lesson, with its words.
  std::string text = R"({"ch": 0, "lvl": [
{"lvl": 1, "c": [{"ip": true, "mch": 2, "il": "dc"}, {"mch": 1, "il": "s"}, {"mch": 2, "il": "ta"}]})";
  for (int number = 2; number <= CRVDataParser::PREDETERMINED_LEVELS; number++)
    text += ",\n" + Short(Make(number, easier)).Write();
  text += "\n]}\n";
  std::ofstream(folder + name + ".json") << text;
  Json file;
  Json::Parse(text, file);
  return file;
}

bool TryFile(const Json& file, const std::string& name, double easier, uint64_t seed, double margin) {
  bool good = true;
  for (const Json& told : file["lvl"].Items()) {
    const CRVLevelData level = *CRVLevelData::Parse(told);
    if (level.level == 1) continue;
    const std::string title = name + ", level " + std::to_string(level.level);
    const Trials::Range wish = Wish(level.level, easier);
    good &= Try(level, WordPicker::hurried, trials, seed)
                .Print(title + ", hurried", {wish.least - margin, wish.most + margin});
    good &= Try(level, WordPicker::careful, trials, seed).Print(title, {careful.least - margin, careful.most});
  }
  return good;
}
// Those that the device makes later on, each another one.
bool TryOwnLevels(uint64_t seed) {
  auto play = [](const WordPicker::Habits& habits) { return Play(CRVLevelData::CreateRandom(101), habits); };
  bool good = Trials(
                  trials, [&] { return play(WordPicker::hurried); }, seed)
                  .Print("From 101 on, hurried", {77, 89});
  return Trials(
             trials, [&] { return play(WordPicker::careful); }, seed)
             .Print("From 101 on", {90, 100}) &&
         good;
}
}  // namespace

int main(int count, char** words) {
  CRVWordList::Words();
  const bool tries = count > 1 && std::string_view(words[1]) == "try";
  const uint64_t seed = tries && count > 2 ? std::stoull(words[2]) : 1;
  const std::pair<const char*, double> files[] = {{"Chapter0", 0}, {"Chapter0_b", 5}};
  bool good = true;
  for (auto [name, easier] : files) {
    const Json file = tries ? Resources::Json(std::string("game/Critterly/Levels/") + name) : MakeFile(name, easier);
    good &= TryFile(file, name, easier, seed, tries ? 3 : 0);
  }
  good &= TryOwnLevels(seed);
  return good ? 0 : 1;
}
