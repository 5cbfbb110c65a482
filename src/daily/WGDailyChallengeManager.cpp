/*
 * Runs the daily levels from the choice of a day to the payment of coins and pears. Play opens a
 * level and sets levelOpen; OnChallengeCompleted or LeaveLevel closes it and clears the flag, so
 * that one end is not reported twice. The prize of a finished level is first written to the store
 * and paid later by PayReward, at the latest when a lobby scene loads. Outside daily levels a
 * routine looks at the clock every second and starts fresh records when the day or its half has
 * changed.
 */
#include "daily/WGDailyChallengeManager.h"

#include "collections/pets/QLRPetsManager.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "engine/app/Application.h"
#include "engine/time/Time.h"
#include "events/WordGameEventsController.h"
#include "play/extrawords/ExtraWord.h"
#include "play/pears/GoldenPearsManager.h"
#include "play/pears/WordStreak.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "ui/windows/WGWindowManager.h"

namespace {
constexpr const char* rewardKey = "dc_reward";  // of a finished level, until the player has it
constexpr const char* paidKey = "dc_paid";      // missed levels that were paid for and not finished

bool IsLevel(const Scene& scene) { return App::Title().GetSceneTypeFromSceneName(scene.name) == SceneType::Game; }

// Whole days since the base date, so the day after it gives 1. CheckAndHandleRollover turns the
// number back into a day from the same base, so the two must agree.
int OADate(const DateTime& day) { return static_cast<int>((day - DateTime(1899, 12, 30)).TotalDays()); }

// The seventh of a month ends in "-07 m" for the morning and "-07 e" for the evening. The text is
// stored in the paid list and is part of a payment's name, so another form would no longer match
// what is already stored.
std::string Name(const DateTime& day, bool morning) { return day.ToText("yyyy-MM-dd") + (morning ? " m" : " e"); }
bool IsPaid(const DateTime& day, bool morning) {
  return std::ranges::count(Store::GetTexts(paidKey), Name(day, morning)) > 0;
}
void SetPaid(const DateTime& day, bool morning, bool isPaid) {
  std::vector<std::string> paid = Store::GetTexts(paidKey);
  // Erasing first keeps each name in the list at most once, and makes clearing a level that was
  // never marked harmless.
  std::erase(paid, Name(day, morning));
  if (isPaid) paid.push_back(Name(day, morning));
  Store::SetTexts(paidKey, paid);
}

const UserProperties tiles([](Json& player) {
  auto* manager = WGDailyChallengeManager::Instance();
  player.Set("Lifetime Daily Challenge Monthly Tiles Earned", manager ? manager->GetLifetimeMonthlyZootiles() : 0);
});
}  // namespace

// Hours 0 to 11 are the morning: 11:59 gives true and 12:00 gives false. The rollover asks here
// too, so a moved cheat clock also switches the levels.
bool WGDailyChallengeManagerHelper::MorningChallengeAvailableNow() { return DateTimeCheat::Now().Hour() < 12; }
std::string WGDailyChallengeManagerHelper::GetLocMorningChallenge() {
  return Localization::Localize("morning_challenge_upper", "MORNING CHALLENGE");
}
std::string WGDailyChallengeManagerHelper::GetLocEveningChallenge() {
  return Localization::Localize("evening_challenge_upper", "EVENING CHALLENGE");
}

void WGDailyChallengeManager::InitMonoSingleton() {
  // In a title without the challenge nothing is observed or loaded and the clock never starts.
  if (!App::Title().DailyChallengeSupported()) return;
  for (const char* name : {"OnServerResponded", "OnServerImportResponded"}) NotificationCenter::AddObserver(this, name);
  Scenes::unloaded.Add(this, &WGDailyChallengeManager::OnSceneUnloaded);
  Scenes::loaded.Add(this, &WGDailyChallengeManager::OnSceneLoaded);
  Application::focused.Add(this, &WGDailyChallengeManager::OnFocused);
  Application::paused.Add(this, &WGDailyChallengeManager::OnPaused);
  Application::quitting.Add(this, &WGDailyChallengeManager::OnQuit);
  GoldenPearsManager::onPearAwarded.Add(this, &WGDailyChallengeManager::OnPearAwarded);

  // Set before Load, so that these starting values cannot overwrite what it brings back.
  // FollowClock comes last because its check compares the loaded records with the clock.
  status.playingDay = status.today = DateTimeCheat::Today();
  status.lastPlayedLevel = DailyChallengeLastPlayedLevel::Fresh();
  status.Load();
  todaysProgress.Load();
  FollowClock();
}

// There are no such levels in Spanish.
bool WGDailyChallengeManager::IsInThisGame() {
  return Instance() && App::Title().DailyChallengeSupported() && App::Title().GetCurrentLanguage() != "es";
}

bool WGDailyChallengeManager::FeatureAvailable() { return IsInThisGame() && App::Title().PlayerLevel() >= unlockLevel; }

bool WGDailyChallengeManager::CurrentChallengeComplete() {
  return Instance() &&
         Instance()->todaysProgress.Of(WGDailyChallengeManagerHelper::MorningChallengeAvailableNow()).done;
}

std::string WGDailyChallengeManager::GetLevelForTracking() {
  // The bars inside the word are dropped, so "AB|C" is reported as "ABC" and counts three letters
  // in TrackingProperties.
  return Instance() ? Strings::Replace(Instance()->CurrentLevel().gameLevel->word, "|", "") : "";
}
std::string WGDailyChallengeManager::GetStageForTracking() {
  return WGDailyChallengeManagerHelper::MorningChallengeAvailableNow() ? "m" : "e";
}

// The clock.

Routine WGDailyChallengeManager::FollowClock() {
  while (true) {
    // A change of day or half during a daily level waits here and is caught up with at the first
    // check after it.
    if (!LevelScene::isDaily) CheckAndHandleRollover();
    co_await Seconds{1};
  }
}

void WGDailyChallengeManager::CheckAndHandleRollover() {
  if (levelOpen) return;
  // The day is compared with the stored day number, the half with the last played record. Both
  // results are kept now because the handlers below overwrite the records.
  bool newDay = OADate(DateTimeCheat::Today()) != status.oaDate, wasMorning = status.lastPlayedLevel.isMorning;
  // With a morning record, 11:00 on the same day changes nothing, while 13:00 goes on to the
  // switch.
  if (!newDay && wasMorning == WGDailyChallengeManagerHelper::MorningChallengeAvailableNow()) return;
  // From now on it is a missed one, which would cost coins again.
  const DailyChallengeGameLevel& level = todaysProgress.currentLevel;
  // This must come before the handlers: status.oaDate still names the day that has ended, and
  // currentLevel is still the old level.
  if (level.isRetryLevel && !level.gameLevel->completed)
    SetPaid(DateTime(1899, 12, 30).AddDays(status.oaDate), wasMorning, true);
  newDay ? HandleDayRollover() : HandleChallengeSwitch();
  NotificationCenter::PostNotification(this, "OnDailyChallengeDataUpdate");
}

void WGDailyChallengeManager::HandleDayRollover() {
  DateTime today = DateTimeCheat::Today();
  // The year counts too, so a player who returns in the same month a year later also begins with
  // an empty history.
  if (today.Month() != status.today.Month() || today.Year() != status.today.Year()) {
    monthHistory = {};
    monthHistory.tile = GetMonthTileName();
  }
  // Only now, because the comparison of months above needs the old day.
  status.playingDay = status.today = today;
  status.oaDate = OADate(today);
  todaysProgress.morningChallenge = DailyChallengeSimplifiedLevel(true);
  todaysProgress.eveningChallenge = DailyChallengeSimplifiedLevel(false);
  // A new day also needs a new current level, and this call saves the progress and status changed
  // above.
  HandleChallengeSwitch();
  hasAsked = false;  // the server may know more of the new day
}

// The next level begins from zero.
void WGDailyChallengeManager::HandleChallengeSwitch() {
  PlayingLevel::CompleteLevel(GameplayMode::DailyChallenges);
  todaysProgress.currentLevel = DailyChallengeGameLevel();
  todaysProgress.Save();
  // The half in this record is what the next rollover check compares with the clock.
  status.lastPlayedLevel = DailyChallengeLastPlayedLevel::Fresh();
  status.Save();
}

// Levels.

bool WGDailyChallengeManager::IsTodaysLevel(const DateTime& day, bool morning) const {
  // This morning's level gives false from noon on, and Play then treats it as a missed one.
  return day == DateTimeCheat::Today() && morning == WGDailyChallengeManagerHelper::MorningChallengeAvailableNow();
}

bool WGDailyChallengeManager::IsPlayingValid() const {
  DateTime today = DateTimeCheat::Today();
  return status.playingDay.Month() == today.Month() && status.playingDay.Year() == today.Year();
}

bool WGDailyChallengeManager::IsTooltipReadyToShow() {
  return SceneDictator::IsInGameScene() && CurrentLevel().date == status.today && CurrentLevel().gameLevel->completed;
}

void WGDailyChallengeManager::Play(const DateTime& day, bool morning) {
  if (App::Title().IsLoadingScene()) return;
  LeaveLevel();  // the calendar may lie above another one
  // LeaveLevel has cleared levelOpen, which would block the rollover. It has to run before the day
  // is set below, since a new day resets playingDay to today.
  CheckAndHandleRollover();
  status.playingDay = day;
  status.playingDayMorning = morning;
  // CurrentLevel picks its record by this flag: today's due level lives in todaysProgress, any
  // other in missedChallengeLevel. It must therefore be set before the level is fetched and filled
  // in.
  status.playingPersistentLevel = IsTodaysLevel(day, morning);
  GetLevel(status.playingPersistentLevel ? GameplayMode::DailyChallenges : GameplayMode::MissedDailyChallenges);

  DailyChallengeGameLevel& level = CurrentLevel();
  level.date = day;
  level.morning = morning;
  level.starsBefore = monthHistory.Stars(day.Day(), morning);
  level.challengeResumed = level.hasStartedPreviously;
  // Stars brought along from an earlier session, which analytics sets beside those at the end of
  // this one.
  level.sessionStarsStarting = level.stars;
  // Only a level begun for the first time clears the event progress, extra words and pointer; one
  // that is resumed keeps them.
  if (!level.hasStartedPreviously) {
    if (auto* events = WordGameEventsController::Instance()) events->ResetDCProgress();
    ExtraWord::ClearEventExtraWordProgress(ExtraWord::dailyChallenge);
    level.ResetPointer();
    RememberLastPlayed(false);
  }
  levelOpen = true;
  // The three values from which GetTimeSpent and OnFocused measure this session.
  sessionBegan = Time::running;
  lostFocusAt = -1;
  timerBeginCheatSeconds = DateTimeCheat::Seconds();
  LevelScene::PlayDaily(true);
  App::Title().PlayGame();
}

bool WGDailyChallengeManager::Retry(const DateTime& day, bool morning, const RetryCost& cost) {
  auto& [price, properties] = cost;
  // Asked before Play, so that the name of the debit and the paid mark follow the moment of the
  // tap.
  bool today = IsTodaysLevel(day, morning);
  if (CurrencyController::GetBalance() < price) return false;
  if (App::Title().IsLoadingScene()) return true;  // a second tap
  // Deleted only after both tests, so a refused retry leaves the stored prize to be paid. From
  // here on the retried level has to earn its own.
  Store::Delete(rewardKey);
  Play(day, morning);
  // Play chooses the record behind CurrentLevel, so the mark can only be set after it. The save
  // keeps it for a level that is resumed later.
  CurrentLevel().isRetryLevel = true;
  CurrentLevel().Save();
  if (price > 0)
    CurrencyController::DebitBalance(price, today ? "Daily Challenge Retry" : "Daily Challenge Missed Days Retry",
                                     properties);
  // Today's level is kept anyway. Begun a second time for nothing, the other one has to be paid for again.
  if (!today) SetPaid(day, morning, price > 0);
  return true;
}

WGDailyChallengeManager::RetryCost WGDailyChallengeManager::GetRetryCostInfo(const DateTime& day, bool morning) const {
  if (IsPaid(day, morning)) return {0, Json::Object()};
  int cost = IsTodaysLevel(day, morning) ? econ.retryCostCurrentDay : econ.retryCostMissedDays;
  float discount = QLRPetsManager::GetLevelCurveModifier(QLRPetsPassiveAbility::REDUCE_DAILY_CHALLENGE_RETRY_COST);
  // A cost of 100 with a discount of 0.25 gives a price of 75, and analytics hears of 25. The
  // clamp holds the price between nothing and the full cost. In the default rounding mode halves
  // go to the even number, so 12.5 becomes 12.
  int price = static_cast<int>(std::nearbyint((1 - std::clamp(discount, 0.f, 1.f)) * static_cast<float>(cost)));
  return {price, Json::Object({{"Pet Ability: Frosty Discount", cost - price}})};
}

void WGDailyChallengeManager::OnSceneUnloaded(Scene& scene) {
  if (!IsLevel(scene)) return;
  // When no level follows, no daily level can be next, whatever was planned.
  if (!IsLevel(Scenes::Active())) LevelScene::playsDailyNext = false;
  // When a daily level follows, Play has already closed the old one and opened the new one, so
  // leaving here would close the wrong level.
  if (!LevelScene::playsDailyNext) LeaveLevel();
  LevelScene::isDaily = LevelScene::playsDailyNext;
}

void WGDailyChallengeManager::OnSceneLoaded(Scene& scene, Scenes::Mode) {
  if (App::Title().GetSceneTypeFromSceneName(scene.name) != SceneType::Lobby) return;
  // Paid before the balance is announced, so that the announcement includes these coins.
  PayReward();
  CurrencyController::HandleBalanceChanged();
  hasAsked = false;
  RequestChallengeData();
}

void WGDailyChallengeManager::LeaveLevel() {
  if (!levelOpen) return;
  // Tracked before the save, because TrackingProperties adds the time spent to the level. A
  // finished level has cleared levelOpen already and is not reported here as incomplete.
  App::Tracker().Track(Events::WG_DAILY_CHALLENGE_STAGE_COMPLETE, TrackingProperties(false));
  levelOpen = false;
  CurrentLevel().Save();
  RememberLastPlayed(false);
}

void WGDailyChallengeManager::RememberLastPlayed(bool done) {
  DailyChallengeGameLevel& level = CurrentLevel();
  // A level played on past noon or midnight is no longer today's and leaves the record alone, so
  // the rollover check still finds the old half in it.
  if (!level.persistent || !IsTodaysLevel(level.date, level.morning)) return;
  DailyChallengeLastPlayedLevel& last = status.lastPlayedLevel;
  last.day = level.date.Day();
  last.isMorning = level.morning;
  last.levelId = level.gameLevel->word;
  last.stars = level.stars;
  last.progress = GetProgressPercentage();
  last.done = done;
  status.Save();
}

void WGDailyChallengeManager::OnChallengeCompleted() {
  if (!levelOpen) return;
  DailyChallengeGameLevel& level = CurrentLevel();
  // Sent while the level's counters and its timer are still untouched by the steps below.
  App::Tracker().Track(Events::WG_DAILY_CHALLENGE_STAGE_COMPLETE, TrackingProperties(true));
  if (int pears = WordStreak::PearsFromStreak(); pears > 0)
    Player::TrackNonCoinReward("Gameplay", "streak_" + std::to_string(WordStreak::HighestStreak()), "Golden Currency",
                               std::to_string(pears));
  if (int pears = ExtraWord::PearsFromExtra(); pears > 0)
    Player::TrackNonCoinReward("extra_word", {}, "Golden Currency", std::to_string(pears));
  // Keeps LeaveLevel from reporting the level again when its scene goes.
  levelOpen = false;

  // Needs the stars and the retry mark, so it comes before the level is deleted. Once stored, the
  // prize no longer depends on the level.
  OweReward();
  // The level is finished, so another try has its price again.
  SetPaid(level.date, level.morning, false);
  RememberLastPlayed(true);
  UpdateMonthHistory();
  level.hasStartedPreviously = false;
  if (level.persistent) PlayingLevel::CompleteLevel(GameplayMode::DailyChallenges);
  // With this set, a rollover does not mark a finished retry as paid and unfinished.
  level.gameLevel->completed = true;
  level.Delete();
}

void WGDailyChallengeManager::OweReward() {
  const DailyChallengeGameLevel& level = CurrentLevel();
  int stars = level.stars;
  const DailyChallengeDefinition& definition = econ.challengeDefinition;
  EventBonus bonus = WordGameEventsController::Bonus(EventBonus::For::DailyChallenge, stars);
  // The list is indexed by stars, and more stars than it has places take the last one: with four
  // entries, 5 stars use index 3. It needs at least one entry.
  size_t most = definition.goldenRewards.size() - 1;
  // The amounts are fixed now, since the events that add a bonus may be over when the prize is
  // paid.
  Store::SetText(
      rewardKey,
      Json::Object({{"coins", definition.coinReward},
                    {"pears", definition.goldenRewards[std::min(static_cast<size_t>(stars), most)]},
                    {"bonus_coins", bonus.coins},
                    {"bonus_pears", bonus.pears},
                    {"once", level.isRetryLevel ? "" : "daily_challenge " + Name(level.date, level.morning)}})
          .Write());
}

WGDailyChallengeManager::Reward WGDailyChallengeManager::DueReward() {
  Json due;
  Json::Parse(Store::GetText(rewardKey), due);
  // A negative amount is read as 0, so a payment can only add.
  auto amount = [&](const char* key) { return std::max(0, due[key].AsInt()); };
  return {amount("coins"), amount("pears"), {amount("bonus_coins"), amount("bonus_pears")}, due["once"].AsText()};
}

void WGDailyChallengeManager::PayReward() {
  const Reward due = DueReward();
  // Deleted before paying, so a second call finds nothing left. For a retry, which has no name to
  // give to PayOnce, this is the only guard against paying twice.
  Store::Delete(rewardKey);
  if (due.once.empty())
    Pay(due);
  else
    App::Player().PayOnce(due.once, [&] { Pay(due); });
}

void WGDailyChallengeManager::Pay(const Reward& due) {
  // Analytics hears base and bonus apart while the player gets the sum: 50 coins with a bonus of
  // 10 are paid as 60. A bonus of 0 is not mentioned.
  auto parts = [](int base, int bonus) {
    Json properties = Json::Object({{"Base Reward", base}});
    if (bonus > 0) properties.Set("Golden Garland Bonus", bonus);
    return properties;
  };
  if (int coins = due.AllCoins())
    App::Player().AddCredits(coins, "Daily Challenge", {}, parts(due.coins, due.bonus.coins));
  if (int pears = due.AllPears()) {
    Json properties = parts(due.pears, due.bonus.pears);
    properties.Set("Daily Challenge", true);
    GoldenPearsManager::AwardPear(pears, "Daily Challenge",
                                  {.ignoreSubscriptionBonus = true, .properties = properties});
  }
}

// What analytics hears of a level.

Json WGDailyChallengeManager::TrackingProperties(bool complete) {
  // More than a reading: the call to GetTimeSpent below changes the level and restarts its timer,
  // so the level has to be saved afterwards if it is to be kept.
  DailyChallengeGameLevel& level = CurrentLevel();
  std::string word = GetLevelForTracking();
  Json event = Json::Object({{"date", DateTimeCheat::Now().ToText()},
                             {"word", word},
                             {"# of Letters", word.size()},
                             {"Hints Used", level.regularHintsUsed},
                             {"Hints Used Picker", level.pickerHintsUsed}});
  if (complete) event.Set("Stars Earned", level.stars);
  event.Set("Retry", level.isRetryLevel);
  event.Set("Challenge Complete", complete);
  if (level.persistent) event.Set("Challenge Resumed", level.challengeResumed);
  // With 12 words in the level and 9 found, 3 remain.
  event.Set("Remaining Words", level.gameLevel->actualWordCount - static_cast<int>(level.found.size()));
  event.Set("Time Spent", GetTimeSpent());
  event.Set("Stars Starting", level.sessionStarsStarting);
  if (complete) {
    event.Set("Largest Word Streak", level.largestWordStreak);
    event.Set("League Points Earned", level.leaguePointsEarned);
  } else {
    event.Set("Stars Ending", level.stars);
  }
  event.Set("Stars Saved", level.starsSaved);
  if (auto* events = WordGameEventsController::Instance()) events->AppendDailyChallengeCompleteData(event);
  return event;
}

// Counts from now on anew, so that it may be asked again.
int WGDailyChallengeManager::GetTimeSpent() {
  // If 40.6 seconds have run and the cheat seconds are 60 higher than last time, 41 + 60 = 101 are
  // added. Cheat seconds that went back count as 0.
  int moved = DateTimeCheat::Seconds() - std::exchange(timerBeginCheatSeconds, DateTimeCheat::Seconds());
  double spent = Time::running - std::exchange(sessionBegan, Time::running);
  // Returns the level's total over all its sessions, not just the part added now.
  return CurrentLevel().timeSpent += static_cast<int>(std::nearbyint(spent)) + std::max(0, moved);
}

// A phone that pauses the game also takes its focus; the time away counts once.
void WGDailyChallengeManager::OnFocused(bool focused) {
  if (!LevelScene::isDaily) return;
  // Pausing also ends up here, and a loss already noted keeps its earlier moment.
  if (!focused && lostFocusAt < 0) lostFocusAt = Time::running;
  // Lost at 100 and regained at 130, the session's start moves 30 seconds later, which takes the
  // absence out of the time spent. The reset to -1 makes a second return shift nothing.
  if (focused && lostFocusAt >= 0) sessionBegan += Time::running - std::exchange(lostFocusAt, -1);
}

void WGDailyChallengeManager::OnQuit() {
  if (!levelOpen) return;
  // Unlike LeaveLevel this sends no event, so the time has to be added here for the save to
  // include it.
  GetTimeSpent();
  CurrentLevel().Save();
}

void WGDailyChallengeManager::OnPearAwarded(int pears) {
  // Pears awarded after the level has ended, such as its own prize, are not counted as earned in
  // it.
  if (!levelOpen || !LevelScene::isDaily) return;
  DailyChallengeGameLevel& level = CurrentLevel();
  level.leaguePointsEarned += pears;
  level.largestWordStreak = std::max(level.largestWordStreak, WordStreak::HighestStreak());
  level.Save();
}

void WGDailyChallengeManager::Describe(Members<WGDailyChallengeManager>& m) {
  // These names must match the ones that InitMonoSingleton gives to the notification center.
  m.handler("OnServerResponded", &WGDailyChallengeManager::OnServerResponded)
      .handler("OnServerImportResponded", &WGDailyChallengeManager::OnServerImportResponded);
}
REGISTER(WGDailyChallengeManager, Component);
