#pragma once

#include "core/singletons/MonoSingleton.h"
#include "daily/challenge/DailyChallengeEconomy.h"
#include "daily/challenge/DailyChallengeRecords.h"
#include "daily/challenge/ZooTilePool.h"
#include "engine/objects/Scene.h"
#include "engine/values/Decimal.h"
#include "events/WGEventHandler.h"
#include "levels/LevelScene.h"
#include "play/PlayingLevel.h"

class DebugPage;
struct Notification;

// Each day has two levels: the morning's, and from noon on the evening's.
struct WGDailyChallengeManagerHelper {
  static bool MorningChallengeAvailableNow();
  static std::string GetLocMorningChallenge();
  static std::string GetLocEveningChallenge();
};

// The daily challenge: knows what the player has won in this month, begins and ends its levels, pays for them, and
// keeps all of it in step with the game server.
class WGDailyChallengeManager : public MonoSingleton<WGDailyChallengeManager> {
 public:
  ~WGDailyChallengeManager() override { LevelScene::isDaily = LevelScene::playsDailyNext = false; }

  static constexpr int requiredStars = 3;  // of a perfect level
  static constexpr int unlockLevel = 6;

  // Questions that may be asked where there is no challenge.
  static bool IsInThisGame();              // by title and language
  static bool FeatureAvailable();          // for this player
  static bool CurrentChallengeComplete();  // today's level of this half of the day
  static std::string GetLevelForTracking();
  static std::string GetStageForTracking();

  bool HasEconomy() const { return econ.CanMakeLevels(); }
  const DailyChallengeEconomy& Econ() const { return econ; }
  const DailyChallenge_MonthHistory& MonthHistory() const { return monthHistory; }
  const DailyChallengeStatus& Status() const { return status; }
  DailyChallengeGameLevel& CurrentLevel() {
    return status.playingPersistentLevel ? todaysProgress.currentLevel : missedChallengeLevel;
  }

  // Asks the server now and tells how that went. Whoever goes takes back the callback.
  void RequestServerUpdate(Callback<bool> callback);
  void UnregisterRequestCallback(const Callback<bool>& callback);

  // Which level a day offers.
  void Choose(const DateTime& day) { status.playingDay = day; }
  bool IsTodaysLevel(const DateTime& day, bool morning) const;  // the one that is due now
  bool IsPlayingValid() const;                                  // the chosen day belongs to this month
  bool IsTooltipReadyToShow();
  int GetMatchingDayDistance() const;  // from today back to the last day with stars to be won, 0 for none

  // Prices, with what analytics hears of them. A paid level that was never finished may be begun again for nothing.
  struct RetryCost {
    Decimal price;
    Json properties;
  };
  RetryCost GetRetryCostInfo(const DateTime& day, bool morning) const;

  void Play(const DateTime& day, bool morning);  // goes on with the level that was begun
  // For the price that the player has seen. False, with nothing changed, when there are too few coins.
  bool Retry(const DateTime& day, bool morning, const RetryCost& cost);

  // The level in play.
  void OnPointsGained(const std::string& word = {});  // without a word a pet has saved the point
  void OnStarsSaved();
  float GetProgressPercentage();
  bool HasNextStar();         // the points are enough for one more
  void HandleStarProgress();  // the player gets it

  void OnChallengeCompleted();
  struct Reward {
    int coins = 0, pears = 0;
    EventBonus bonus;
    std::string once;  // the payment's name; empty for a level that was paid for, which brings it every time
    int AllCoins() const { return coins + bonus.coins; }
    int AllPears() const { return pears + bonus.pears; }
  };
  void OweReward();  // for the finished level, with what events add now
  static Reward DueReward();
  static void PayReward();  // once; by itself when the player has left without it

  // The animals.
  std::string GetMonthTileName() const;
  std::vector<const ZooTile*> ZooTileCollection() const;  // all that the player has, by name
  const ZooTile* GetNextLifetimeTile() const;             // none when the player has them all
  int GetLifetimeMonthlyZootiles() const { return static_cast<int>(monthZooTileCollection.size()); }
  const ZooTile* newZooTile = nullptr;  // just won, and not shown yet

  // A new day begins, or its second half; never in the middle of a level.
  void CheckAndHandleRollover();

  // For developers: asks the server for one of the changes that it makes for them.
  void Hack(const char* change, const Json& value = true);

  static void Describe(Members<WGDailyChallengeManager>& m);

 private:
  void InitMonoSingleton() override;
  Routine FollowClock();
  void OnSceneUnloaded(Scene& scene);
  void OnSceneLoaded(Scene& scene, Scenes::Mode);
  void OnServerResponded();
  void OnServerImportResponded(const Notification& notification);
  void OnFocused(bool focused);
  void OnPaused(bool paused) { OnFocused(!paused); }
  void OnQuit();
  void OnPearAwarded(int pears);

  void HandleDayRollover();
  void HandleChallengeSwitch();

  void RequestChallengeData();
  void DoRequest();
  void OnDailyChallengeRequest(const Json& reply);
  void AnswerCallback(bool success);
  void UpdateDataFromServer(const Json& reply);
  void ParseMonthProgress(const Json& days);
  void ParseMonthZooTileCollection(const Json& names);
  void Report(const DailyChallengeGameLevel& level, const ZooTile* tile);
  void SendResults();
  void OnPutResponse(const Json& result, const Json& reply);
  void OnHacked(const Json& reply);

  void GetLevel(GameplayMode mode);
  std::shared_ptr<GameLevel> GenerateLevel(GameplayMode mode) const;
  void LeaveLevel();
  static void Pay(const Reward& due);
  void RememberLastPlayed(bool done);
  void UpdateMonthHistory();
  Json TrackingProperties(bool complete);
  int GetTimeSpent();

  DailyChallengeEconomy econ;
  DailyChallenge_MonthHistory monthHistory;
  DailyChallengeProgress todaysProgress;
  DailyChallengeGameLevel missedChallengeLevel;
  DailyChallengeStatus status;
  std::vector<const ZooTile*> monthZooTileCollection;

  bool levelOpen = false;   // begun, and neither finished nor left
  double sessionBegan = 0;  // in running time
  double lostFocusAt = -1;  // below 0 while the game has it
  int timerBeginCheatSeconds = 0;

  bool hasSession = false;  // the server knows the player of this run
  bool isRequesting = false, isSending = false;
  bool hasAsked = false;  // since the lobby was entered
  Callback<bool> currentRequestCallback;
  static const DebugPage page;
};
