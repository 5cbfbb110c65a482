#pragma once

#include "events/EventRecord.h"
#include "events/WGEventHandler.h"
#include "player/Synced.h"

// A wagon travels for some days. Each day has a stop, so many levels away, where golden pears wait. A day that ends
// without them breaks the wagon, and nothing counts until it is repaired.
class OnTheTrailEventHandler : public WGEventHandler {
 public:
  enum class State { InProgress, RewardAvailable, DayCompleted, BrokenWagon };

  void Init(std::shared_ptr<GameEventV2> event) override;
  void OnEventEnded() override { record.Forget(); }
  bool EventCompleted() const override;

  std::string GetMainMenuButtonText() const override;
  std::string GetGameButtonText() const override;
  std::string GetProgressText() const override;
  std::string GetCustomizedEventListItemTimerText() const override;
  float GetProgress() const override { return Share(CompletedLevels(), Goal()); }
  bool LooksIdle() const override { return IsWagonBroken(); }
  void LoadEventListItemContent(PrefabsFromFolder& loader) override;

  bool IsRewardReadyToCollect() const override;
  std::vector<EventPrize> GetPrizes() const override { return {{EventPrize::Kind::GoldenCurrency, RewardOf(Day())}}; }
  std::string GetPrizeSource() const override { return "On The Trail Day " + std::to_string(Day() + 1); }
  void Pay(const std::function<void()>& pay) override { Paid(Day()).Pay(Run(), pay); }
  void OnPrizeCollected() override;

  void OnGameSceneBegan() override { ShowOnce(); }
  void OnLevelComplete(int levels) override;

  // What the page shows. Days count from 0.
  State GetState() const;
  int GetEventDurationInDays() const;
  int Day() const { return IsNewDay() ? Today() : record.GetInt("day"); }  // the one that counts
  bool IsRewarded(int day) const {
    return record["days_rewarded"][static_cast<size_t>(day)].AsBool() || Paid(day) == Run();
  }
  int RewardOf(int day) const { return Entry("golden_rew", {50, 100, 250, 500, 1000}, day); }
  int ShownDay() const { return IsWagonBroken() ? Day() - 1 : Day(); }
  int CompletedLevels() const { return ShownDay() == record.GetInt("day") ? record.GetInt("levels") : 0; }
  int Goal() const { return Entry("goal_levels", {10, 15, 20, 25, 30}, ShownDay()); }
  TimeSpan GetTimeLeftUntilEndOfDay() const;
  bool IsWagonBroken() const { return IsNewDay() && !IsRewarded(Today() - 1) && !IsRewarded(Today()); }
  int FixPrice() const { return Value(Economy(), "fix_price", 80); }
  bool FixWagon();            // false when the player has too few coins
  bool isPrizeShown = false;  // then it outlasts its day

 private:
  static Synced Paid(int day) { return Synced("trail " + std::to_string(day)); }  // the run that has paid it last
  int Today() const;
  // Nothing is kept of it before the player does something: the device's clock may be ahead until the server answers.
  bool IsNewDay() const { return Today() > record.GetInt("day") && !isPrizeShown; }
  void Keep(int day, int levels);
  int Entry(const char* list, const std::vector<int>& usual, int day) const;

  EventRecord record{"ott_evt_prg"};
};
