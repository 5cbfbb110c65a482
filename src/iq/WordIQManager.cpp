/*
 * Keeps the score in the player's record and the found words in a separate local store, grouped by
 * length. At startup and after each server sync it checks whether the player lacks a score or owes
 * words, and derives both from the level if so. For a cleared level it first calculates the gains
 * against the history and only later adds the words, in two calls that the caller must keep in
 * this order. Milestones and counts for the UI are worked out on request.
 */
#include "iq/WordIQManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "iq/CompensatedIQ.h"
#include "levels/QLDataParser.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"

namespace {
using History = std::map<int, std::vector<std::string>>;
constexpr const char* historyKey = "wiq_hist";

// Found words stay on their device. Whose progress comes from another one has found at least those of its levels.
constexpr Stored<bool> owesWords{"wiq_owes_words"};
// Only data that replaces the player's own sets the flag. It is stored, so the debt outlasts a
// restart until ManagePlayerData settles it.
const ServerDataTaken followsPlayers([](const Json&, bool onlyMore) {
  if (!onlyMore) owesWords = true;
});

// A level may end without a single word that counts.
float Ratio(float part, float whole) { return whole > 0 ? part / whole : 0; }

float TotalLength(const std::vector<std::string>& words) {
  size_t letters = 0;
  for (auto& word : words) letters += word.size();
  return static_cast<float>(letters);
}
}  // namespace

float WordIQManager::PlayerIQ() { return App::Player().Properties().playerIQ; }
void WordIQManager::SetPlayerIQ(float points) { App::Player().Properties().playerIQ = points; }

void WordIQManager::InitMonoSingleton() {
  Json stored;
  Json::Parse(Store::GetText(historyKey), stored);
  // The history must be loaded before ManagePlayerData, which takes an empty one as a sign that
  // there never was a score.
  Field<History>::Read(stored, wordHistory, {});
  NotificationCenter::AddObserver(this, "OnServerSync");
  ManagePlayerData();
}

// Whoever has played before there was a score, here or on the device that a sign-in brings the record from, gets the
// one that the level is worth, and has found the words of the levels behind.
void WordIQManager::ManagePlayerData() {
  if (!App::Title().SupportsWordIQ()) return;
  int level = App::Player().level;
  float base = App::GetGameEcon().wiqBaseIQ;
  if (level <= 1) return SetPlayerIQ(base);
  // A score at the base is not proof enough: with found words it is a real score, without them it
  // counts as never given.
  bool neverHadOne = PlayerIQ() <= 0 || (PlayerIQ() <= base && wordHistory.empty());
  // Owed words alone fill up the history and leave the score as it is; the return below sees to
  // that.
  if (neverHadOne || owesWords) PopulateWordHistoryFromLevel(level);
  owesWords = false;
  if (!neverHadOne) return;
  SetPlayerIQ(CompensatedIQ(level));
  App::Player().Properties().Save();
  DebugLog(FormatText("Level {0} is worth {1}", level, PlayerIQ()));
}

void WordIQManager::PopulateWordHistoryFromLevel(int level) {
  const auto& levels = QLDataParser::Data().Levels("en", "A");  // for whatever language and bucket
  // The current level is not cleared yet, so level 5 has four behind it. The list's size plus one
  // allows for a player who has cleared all of it, and the minimum keeps the index within the
  // list.
  int behind = std::min({level, QLDataParser::MaxPredefinedLevels(), static_cast<int>(levels.size()) + 1}) - 1;
  std::vector<std::string> words;
  for (int i = 0; i < behind; i++)
    for (const std::string& word : Strings::Split(levels[static_cast<size_t>(i)].answers, "|", false))
      words.push_back(WordRegion::ScrubStar(word));
  AddToHistory(words);
  debugPopulatedHistory = FormatText("Bucket {0} Level {1} ", App::Player().playerBucket, level) +
                          Field<History>::Write(wordHistory).Write();
}

void WordIQManager::AddToHistory(const std::vector<std::string>& words) {
  bool added = false;
  for (const std::string& word : words) {
    // The check sees words added earlier in this loop, so a word that occurs twice in the list is
    // stored once.
    if (!IsNewWord(word)) continue;
    wordHistory[static_cast<int>(word.size())].push_back(word);
    added = true;
  }
  // Written once after the loop, and not at all if each word was known.
  if (added) Store::SetText(historyKey, Field<History>::Write(wordHistory).Write());
}

// Only words of the same length are searched. Sizes are in bytes, here as in AddToHistory, so both
// look under the same key.
bool WordIQManager::IsNewWord(const std::string& word) const {
  auto known = wordHistory.find(static_cast<int>(word.size()));
  return known == wordHistory.end() || std::ranges::find(known->second, word) == known->second.end();
}

IQGains WordIQManager::CalculateCompletedLevelPoints(const std::vector<std::string>& allValidWords,
                                                     const std::vector<std::string>& requiredWords, int numLetters,
                                                     int totalInput, int highestConsecutiveValidInput) const {
  const GameEcon& econ = App::GetGameEcon();
  IQGains gains;
  // New words are paid by length, with the multiplier applied to the base point and the letters
  // together.
  for (const std::string& word : allValidWords)
    if (IsNewWord(word))
      gains.newWordsFoundPoints += econ.wiqNewWordMultiplier *
                                   (econ.wiqBaseNewWordPoint + econ.wiqLetterPoint * static_cast<float>(word.size()));

  float base = Random::Shared().Range(econ.wiqBaseClearPointsMin, econ.wiqBaseClearPointsMax);
  auto answers = static_cast<float>(requiredWords.size()), valid = static_cast<float>(allValidWords.size());
  float averageLength = Ratio(TotalLength(requiredWords), answers);
  // Grows with word length, letters and number of answers. An average length of 3.5, seven letters
  // and nine answers give 0.5 * (1 * 0.5) = 0.25.
  float complexity = (averageLength / 7) * ((static_cast<float>(numLetters) / 7) * (answers / 18));
  // Capped and then divided by the cap, so the hardest levels give 1.
  complexity = Ratio(std::min(complexity, econ.wiqHighestComplexity), econ.wiqHighestComplexity);
  // The mean of two shares: valid inputs among all, and the longest run among the valid. Eight
  // valid of ten with a run of six give (0.8 + 0.75) / 2 = 0.775.
  float accuracy =
      (Ratio(valid, static_cast<float>(totalInput)) + Ratio(static_cast<float>(highestConsecutiveValidInput), valid)) *
      0.5f;
  gains.levelClearPoints = complexity * accuracy * econ.wiqMaxAdditionalClearPoints + base;
  DebugLog(FormatText("New words {0}, base {1}, complexity {2}, accuracy {3}, level clear {4}",
                      gains.newWordsFoundPoints, base, complexity, accuracy, gains.levelClearPoints));
  return gains;
}

// Takes the first threshold above the points and steps back one, so the thresholds must ascend.
// With 100, 110 and 120, a score of 110 gives 1, and 130 gives 2, the last.
int WordIQManager::GetMilestone(float iqPoints) {
  const auto& milestones = App::GetGameEcon().wiqMilestones;
  auto next = std::ranges::find_if(milestones, [=](float threshold) { return threshold > iqPoints; });
  return static_cast<int>(next - milestones.begin()) - 1;
}

float WordIQManager::GetMilestoneAmount(int milestone) {
  // The milestone must be a reached one: -1 turns into a huge index, for which at() throws.
  return App::GetGameEcon().wiqMilestones.at(static_cast<size_t>(milestone));
}

int WordIQManager::GetTotalFoundWordsCount() const {
  size_t count = 0;
  for (auto& [length, words] : wordHistory) count += words.size();
  return static_cast<int>(count);
}

std::vector<std::string> WordIQManager::GetFoundWords(int numLetters) const {
  auto known = wordHistory.find(numLetters);
  return known == wordHistory.end() ? std::vector<std::string>{} : known->second;
}

int WordIQManager::GetTotalPossibleFoundWordsCount() { return QLDataParser::GetAllPossibleWordsCount(); }

int WordIQManager::GetPossibleWordsCount(int numLetters) {
  int count = QLDataParser::GetPossibleWordsCount(numLetters);
  // 238 becomes 230. Counts up to ten stay exact, or those below ten would turn into 0.
  return count <= 10 ? count : count / 10 * 10;
}

void WordIQManager::DebugLog(const std::string& line) {
  if (CompanyDevices::Instance().CompanyDevice()) debugLog += line + "\n";
}

// The name must match the one given to the notification center, which is how a sync gets to
// ManagePlayerData.
void WordIQManager::Describe(Members<WordIQManager>& m) { m.handler("OnServerSync", &WordIQManager::ManagePlayerData); }
REGISTER(WordIQManager, Component);
