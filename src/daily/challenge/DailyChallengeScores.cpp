// Everything in the daily challenge that has a number: how its levels are made, what points bring, and the animals.

#include "collections/pets/QLRPetsManagerGameplay.h"
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "daily/WGDailyChallengeManager.h"
#include "engine/storage/Store.h"
#include "engine/values/Random.h"
#include "levels/QLDataParser.h"
#include "player/Player.h"

namespace {
// GetMonthTileName reads this in two ways: within the month of the other key it is the answer, and
// later it is the animal not to be chosen again.
constexpr const char* tileKey = "dc_month_tile";
constexpr const char* tileTimeKey = "dc_month_tile_last_saved_time";  // the month it was chosen for

// Brings a date to the first of its month, so that comparing two of them with == covers month and
// year at once.
DateTime MonthOf(const DateTime& day) { return DateTime(day.Year(), day.Month(), 1); }
}  // namespace

void WGDailyChallengeManager::GetLevel(GameplayMode mode) {
  DailyChallengeGameLevel& level = CurrentLevel();
  bool today = mode == GameplayMode::DailyChallenges;
  // Only an unfinished level of today keeps its points, stars and found words; everything else
  // starts from an empty record.
  if (!today || status.lastPlayedLevel.done) level = DailyChallengeGameLevel();
  level.persistent = today;
  // The record and the letters are stored separately. A stored level is looked up for today's mode
  // only, and a completed one is replaced by a new one.
  auto stored = today ? PlayingLevel::GetLevel(mode) : nullptr;
  level.gameLevel = stored && !stored->completed ? stored : GenerateLevel(mode);
  level.Save();
}

std::shared_ptr<GameLevel> WGDailyChallengeManager::GenerateLevel(GameplayMode mode) const {
  constexpr int mostTries = 21;
  const DailyChallengeDefinition& definition = econ.challengeDefinition;
  auto level = std::make_shared<GameLevel>();
  // Each try draws a new word length and amount. When no try lands between least and most, the
  // loop runs out and the level of the last try is used all the same.
  for (int tries = 0; tries < mostTries; tries++) {
    LevelBuildParams params;
    params.levelWordLength = econ.Tier(App::Player().dcStars).Letters(Random::Shared().Range(0.f, 1.f));
    // at() throws for a length that is not listed, so each length that a tier can give needs its
    // entry in lettersWordCount.
    auto [least, most] = definition.lettersWordCount.at(params.levelWordLength);
    params.amountRequired = Random::Shared().Range(least, most + 1);
    params.commonMinRequiredWordLength = params.uncommonMinRequiredWordLength = params.rareMinRequiredWordLength =
        definition.minRequiredLength;
    params.rareMaxRequiredWordLength = LevelBuildParams::allLetters;
    params.runWordRemoval = true;
    *level = QLDataParser::GetDynamicDailyChallengeLevel(params);
    if (level->actualWordCount >= least && level->actualWordCount <= most) break;
  }
  level->SetLevelName("dc_retry");
  // Puts the level where PlayingLevel::GetLevel finds it, from which GetLevel takes up today's
  // again.
  PlayingLevel::SetLevel(mode, level);
  return level;
}

// Points and stars.

void WGDailyChallengeManager::OnPointsGained(const std::string& word) {
  DailyChallengeGameLevel& level = CurrentLevel();
  level.points++;
  // A point can come without a word; it counts all the same but leaves nothing in the list.
  if (!word.empty()) level.found.push_back(word);
  level.Save();
}

void WGDailyChallengeManager::OnStarsSaved() {
  CurrentLevel().starsSaved++;
  CurrentLevel().Save();
}

float WGDailyChallengeManager::GetProgressPercentage() {
  DailyChallengeGameLevel& level = CurrentLevel();
  int answers = level.gameLevel->actualWordCount;
  // More points than answers still give 1, and a level without answers gives 0 instead of a
  // division by zero.
  return answers > 0 ? std::min(1.f, static_cast<float>(level.points) / static_cast<float>(answers)) : 0;
}

// In whole numbers: 2 of 10 must not come out as more than 20 percent.
bool WGDailyChallengeManager::HasNextStar() {
  DailyChallengeGameLevel& level = CurrentLevel();
  auto next = static_cast<size_t>(level.progressDefinitionsIndex);
  const std::vector<int>& thresholds = econ.challengeDefinition.starThresholds;
  // With a threshold of 20 and 10 words, 2 points compare 200 with 200 and bring nothing, while 3
  // points compare 300 with 200 and bring the star. The size check has to come before
  // thresholds[next] is read.
  return level.stars < requiredStars && next < thresholds.size() &&
         level.points * 100 > thresholds[next] * level.gameLevel->actualWordCount;
}

void WGDailyChallengeManager::HandleStarProgress() {
  DailyChallengeGameLevel& level = CurrentLevel();
  // Goes one threshold further and checks nothing itself, so HasNextStar has to be asked before
  // each call.
  level.stars++;
  level.progressDefinitionsIndex++;
  level.Save();
}

// Only what is better than before counts. A level that was finished in another month adds to the player's stars alone.
void WGDailyChallengeManager::UpdateMonthHistory() {
  const DailyChallengeGameLevel& level = CurrentLevel();
  DateTime today = DateTimeCheat::Today();
  bool thisMonth = MonthOf(level.date) == MonthOf(today);
  // Has to be read before anything below changes the history, as the gain is measured against it.
  int before = thisMonth ? monthHistory.Stars(level.date.Day(), level.morning) : level.starsBefore;
  if (level.date == today) {
    DailyChallengeSimplifiedLevel& result = todaysProgress.Of(level.morning);
    // Stands above the early return, because a level of today is done even when it brought no more
    // stars than before.
    result.done = true;
    result.stars = std::max({result.stars, before, level.stars});
    result.Save();
  }
  if (level.stars <= before) return;
  // Only the difference is added: 3 stars after 1 add 2, and 2 stars after 2 never get here.
  App::Player().dcStars += level.stars - before;
  App::Player().SaveState();
  auto* pets = QLRPetsManagerGameplay::Instance();
  if (pets) pets->OnDailyChallengeStarsEarned();
  if (!thisMonth) return;

  // Written before monthHistory.Stars() is asked below, so that the stars just won count towards
  // the month's animal.
  monthHistory.progress[level.date.Day()].Stars(level.morning) = level.stars;
  const ZooTile* tile = ZooTilePool::FindMonthly(monthHistory.tile);
  bool wins =
      tile && !std::ranges::count(monthZooTileCollection, tile) && monthHistory.Stars() >= econ.requiredMonthlyStars;
  if (wins) {
    // An animal that is already in the collection cannot be won again, so this happens once for
    // each.
    newZooTile = tile;
    monthZooTileCollection.push_back(tile);
  }
  Report(level, wins ? tile : nullptr);
  if (wins && pets) pets->OnDailyChallengeTileEarned();
}

// The animals.

std::string WGDailyChallengeManager::GetMonthTileName() const {
  const auto& all = ZooTilePool::MonthlyZooTiles();
  if (monthZooTileCollection.size() >= all.size()) return {};
  DateTime month = MonthOf(DateTimeCheat::Today()), chosenFor;
  std::string last = Store::GetText(tileKey);
  // The first call in a month settles the animal and stores it; later calls return the same one,
  // also after it was won, unless the collection is full.
  if (DateTime::Parse(Store::GetText(tileTimeKey), chosenFor) && chosenFor == month) return last;

  // November 2019 gives 0 * 12 + 11 - 11 = 0, and January 2020 gives 12 + 1 - 11 = 2. An earlier
  // month is negative, turns into a huge size_t and so begins at 0, like a month beyond the end of
  // the list.
  int index = (month.Year() - 2019) * 12 + month.Month() - 11;  // the first one was November's
  auto start = static_cast<size_t>(index);
  if (start >= all.size()) start = 0;
  const ZooTile* chosen = &all[start];
  for (size_t i = 0; i < all.size(); i++) {
    const ZooTile& tile = all[(start + i) % all.size()];
    if (std::ranges::count(monthZooTileCollection, &tile) || tile.name == last) continue;
    chosen = &tile;
    break;
  }
  Store::SetText(tileKey, chosen->name);
  Store::SetText(tileTimeKey, month.ToText());
  return std::string(chosen->name);
}

std::vector<const ZooTile*> WGDailyChallengeManager::ZooTileCollection() const {
  auto tiles = monthZooTileCollection;
  // These animals are not stored anywhere; they follow from the player's stars each time.
  for (const ZooTile& tile : ZooTilePool::LifetimeZooTiles())
    if (tile.requiredStars <= App::Player().dcStars) tiles.push_back(&tile);
  std::ranges::sort(tiles, {}, [](const ZooTile* tile) { return tile->name; });
  return tiles;
}

const ZooTile* WGDailyChallengeManager::GetNextLifetimeTile() const {
  const auto& all = ZooTilePool::LifetimeZooTiles();
  // Takes the first in the list that needs more stars than the player has, which is the nearest
  // one only while the list is sorted by requiredStars.
  auto next = std::ranges::find_if(all, [](auto& tile) { return tile.requiredStars > App::Player().dcStars; });
  return next == all.end() ? nullptr : &*next;
}

int WGDailyChallengeManager::GetMatchingDayDistance() const {
  int today = status.today.Day();
  // Goes back from yesterday to the first of the month and gives a negative distance: on the 10th,
  // with the 9th full and the 8th not, it is 8 - 10 = -2. 0 means that no earlier day has stars
  // left to win.
  for (int day = today - 1; day > 0; day--)
    if (monthHistory.Stars(day, true) + monthHistory.Stars(day, false) < 2 * requiredStars) return day - today;
  return 0;
}
