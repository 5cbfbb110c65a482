#include "daily/challenge/DailyChallengeRecords.h"

#include <numeric>

#include "core/time/DateTimeCheat.h"
#include "daily/WGDailyChallengeManager.h"
#include "economy/Knob.h"
#include "engine/values/Strings.h"
#include "play/PlayingLevel.h"

namespace {
using Level = DailyChallengeGameLevel;
constexpr std::pair<const char*, int Level::*> numbers[] = {
    {"DailyChallengeCurrentStars", &Level::stars},
    {"DailyChallengeCurrentPoints", &Level::points},
    {"DailyChallengeProgressDefinitionsIndex", &Level::progressDefinitionsIndex},
    {"DailyChallenge_PointerWordIndex", &Level::pointerWordIndex},
    {"DailyChallenge_PointerLetterIndex", &Level::pointerLetterIndex},
    {"dc_max_wd_strk", &Level::largestWordStreak},
    {"dc_lg_pts_erd", &Level::leaguePointsEarned},
    {"DailyChallengeHintsUsed", &Level::regularHintsUsed},
    {"DailyChallengePickerHintsUsed", &Level::pickerHintsUsed},
    {"DailyChallengeTimeSpent", &Level::timeSpent},
    {"DailyChallengeSessionStarsStarting", &Level::sessionStarsStarting},
    {"DailyChallengeStarsSavedByPet", &Level::starsSaved}};
constexpr std::pair<const char*, bool Level::*> facts[] = {{"DailyChallengeRetried", &Level::isRetryLevel},
                                                           {"DailyChallengeInProgress", &Level::hasStartedPreviously},
                                                           {"DailyChallenge_PointerGG", &Level::pointerGone}};

constexpr const char* lastPlayedKey = "DC_last_played_lvl";
constexpr const char* dateKey = "DailyChallengeOADate";

struct PhaseKeys {
  const char *stars, *done;
};
constexpr PhaseKeys morningKeys{"DailyChallengemMorningStars", "DailyChallengeMorningFinished"};
constexpr PhaseKeys eveningKeys{"DailyChallengeEveningStars", "DailyChallengeEveningFinished"};
const PhaseKeys& Keys(bool morning) { return morning ? morningKeys : eveningKeys; }
}  // namespace

int DailyChallenge_MonthHistory::Stars() const {
  return std::accumulate(progress.begin(), progress.end(), 0,
                         [](int sum, auto& day) { return sum + day.second.Sum(); });
}

int DailyChallenge_MonthHistory::Stars(int day, bool morning) const {
  auto found = progress.find(day);
  return found == progress.end() ? 0 : found->second.Stars(morning);
}

void DailyChallengeGameLevel::Load() {
  if (!persistent) return;
  for (auto& [key, member] : numbers) this->*member = Store::GetInt(key, this->*member);
  for (auto& [key, member] : facts) this->*member = Store::GetInt(key) == 1;
}

void DailyChallengeGameLevel::Save() {
  if (!persistent) return;
  for (auto& [key, member] : numbers) Store::SetInt(key, this->*member);
  for (auto& [key, member] : facts) Store::SetInt(key, this->*member);
  if (!gameLevel->word.empty()) PlayingLevel::SetLevel(GameplayMode::DailyChallenges, gameLevel);
}

void DailyChallengeGameLevel::Delete() {
  if (!persistent) return;
  for (auto& [key, member] : numbers) DeleteKey(key);
  for (auto& [key, member] : facts) DeleteKey(key);
}

void DailyChallengeGameLevel::ResetPointer() {
  pointerGone = false;
  pointerWordIndex = pointerLetterIndex = -1;
  Save();
}

void DailyChallengeSimplifiedLevel::Load() {
  stars = std::clamp(Store::GetInt(Keys(isMorning).stars), 0, WGDailyChallengeManager::requiredStars);
  done = Store::GetInt(Keys(isMorning).done) == 1;
}
void DailyChallengeSimplifiedLevel::Save() {
  Store::SetInt(Keys(isMorning).stars, stars);
  Store::SetInt(Keys(isMorning).done, done);
}
void DailyChallengeSimplifiedLevel::Delete() {
  for (auto& keys : {morningKeys, eveningKeys}) {
    DeleteKey(keys.stars);
    DeleteKey(keys.done);
  }
}

void DailyChallengeProgress::Load() {
  morningChallenge.Load();
  eveningChallenge.Load();
  currentLevel.Load();
}
void DailyChallengeProgress::Save() {
  morningChallenge.Save();
  eveningChallenge.Save();
  currentLevel.Save();
}
void DailyChallengeProgress::Delete() {
  morningChallenge.Delete();
  eveningChallenge.Delete();
  currentLevel.Delete();
}

DailyChallengeLastPlayedLevel DailyChallengeLastPlayedLevel::Fresh() {
  DailyChallengeLastPlayedLevel level;
  level.day = DateTimeCheat::Today().Day();
  level.isMorning = WGDailyChallengeManagerHelper::MorningChallengeAvailableNow();
  return level;
}

void DailyChallengeLastPlayedLevel::Load() {
  Json stored;
  if (!isPersistentLevel || !Json::Parse(Store::GetText(lastPlayedKey), stored)) return;
  KnobValue::Parse(stored["day"], day);
  KnobValue::Parse(stored["isMorning"], isMorning);
  if (stored.Has("levelId")) levelId = stored["levelId"].ToText();
  KnobValue::Parse(stored["stars"], stars);
  KnobValue::Parse(stored["progress"], progress);
  KnobValue::Parse(stored["done"], done);
  stars = std::clamp(stars, 0, WGDailyChallengeManager::requiredStars);
}

void DailyChallengeLastPlayedLevel::Save() {
  if (!isPersistentLevel) return;
  Store::SetText(lastPlayedKey, Json::Object({{"day", day},
                                              {"isMorning", isMorning},
                                              {"levelId", levelId},
                                              {"stars", stars},
                                              {"progress", Json(progress).ToText()},
                                              {"done", Json(done).ToText()}})
                                    .Write());
}

void DailyChallengeStatus::Load() {
  if (playingDay != today) return;
  lastPlayedLevel.Load();
  oaDate = 0;
  Strings::Parse(Store::GetText(dateKey), oaDate);
}

void DailyChallengeStatus::Save() {
  if (playingDay != today) return;
  lastPlayedLevel.Save();
  Store::SetText(dateKey, std::to_string(oaDate));
}
