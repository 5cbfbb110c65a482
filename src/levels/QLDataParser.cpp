/*
 * Keeps one LevelData for each resource folder and answers all questions about levels and words
 * through it, by the player's language and bucket at the time of the call. Creation runs
 * Initialize, which asks for the curve and the words once ahead of their first use. ReInitialize
 * drops everything and asks again. The played words live in the encrypted store instead, and pass
 * through the builder when a daily level is made.
 */
#include "levels/QLDataParser.h"

#include <set>

#include "core/app/WordApp.h"
#include "core/config/CompanyDevices.h"
#include "core/resources/WGResources.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "player/Player.h"

namespace {
constexpr const char* playedWordsKey = "qlrvkd_pw_vars";
std::map<std::string, LevelData> titles;  // by folder

std::string Language() { return App::Title().GetCurrentLanguage(); }

// Built on the first call. Sets keep a word that is both an answer and a common word from counting
// twice.
const std::map<size_t, std::set<std::string>>& KnownWords() {
  static const auto known = [] {
    std::map<size_t, std::set<std::string>> words;
    for (const GameLevel& level : QLDataParser::CurrentLevelCurveGameLevels())
      for (const std::string& word : Strings::Split(level.answers, "|", false)) words[word.size()].insert(word);
    // Only the common lists are bound to 2 to 8 letters; answers count at whatever length they
    // have.
    for (int length = 2; length <= 8; length++)
      for (const std::string& word : QLDataParser::Words().common.OfLength(length)) words[word.size()].insert(word);
    return words;
  }();
  return known;
}
}  // namespace

void QLDataParser::Initialize() {
  if (initialized) return;
  CurrentLevelCurveGameLevels();
  Words();
  initialized = true;
}

void QLDataParser::ReInitialize() {
  // Destroys the LevelData objects, so no reference taken from Data may be kept across this call.
  // The flag has to fall too, or Initialize would return at once.
  titles.clear();
  initialized = false;
  Initialize();
}

LevelData& QLDataParser::Data() {
  // Who has no levels of its own plays the main title's.
  std::string folder = WGResources::GameResourcesPath();
  if (Resources::Folders(folder + "Levels").empty()) folder = "game/Quillora/";
  // Constructs the data only when the folder is new. A map leaves its elements in place, so
  // references stay good when another folder joins.
  return titles.try_emplace(folder, folder).first->second;
}

const std::vector<GameLevel>& QLDataParser::CurrentLevelCurveGameLevels() {
  return Data().Levels(Language(), App::Player().playerBucket);
}

const WordLists& QLDataParser::Words() { return Data().Words(App::Player().playerBucket); }

LevelBuilder::Rules QLDataParser::Rules() {
  const GameEcon& econ = App::GetGameEcon();
  // The desired word counts on company devices alone; elsewhere the builder gets an empty one.
  return {econ.remLevelWordMax,
          econ.remWordRemovalPercentage,
          App::Player().playerBucket == "A",
          Language(),
          App::Gameplay().IsCrossword(),
          CompanyDevices::Instance().CompanyDevice() ? Strings::Upper(desiredLevelWord) : ""};
}

std::vector<std::string> QLDataParser::PlayedWords() { return EncryptedStore::GetTexts(playedWordsKey); }
void QLDataParser::SetPlayedWords(const std::vector<std::string>& words) {
  EncryptedStore::SetTexts(playedWordsKey, words);
}

GameLevel QLDataParser::GetDynamicDailyChallengeLevel(const LevelBuildParams& params) {
  auto playedWords = PlayedWords();
  GameLevel level = Builder().BuildDynamicLevel(params, playedWords);
  // Written back after the build, so that changes the builder makes to the list are kept.
  SetPlayedWords(playedWords);
  return level;
}

int QLDataParser::GetAllPossibleWordsCount() {
  size_t count = 0;
  for (auto& [length, words] : KnownWords()) count += words.size();
  return static_cast<int>(count);
}

int QLDataParser::GetPossibleWordsCount(int length) {
  auto words = KnownWords().find(static_cast<size_t>(length));
  // A length without words gives 0, and so does a negative one, which turns into a huge key that
  // is not in the map.
  return words == KnownWords().end() ? 0 : static_cast<int>(words->second.size());
}

REGISTER(QLDataParser, Component);
