/*
 * Runs an event in which a level now and then asks for a row of right answers and pays coins for
 * it. OnLevelComplete() counts levels until CanEngageWithEvent() lets one through;
 * OnGameSceneInit() then gives it a goal and marks it as hot, and the answers raise or clear the
 * streak. The goal, the marks and the unpaid wins live in the record and outlast the level, while
 * the streak itself is kept in memory. Texts, progress and prizes are worked out from these two on
 * request.
 */
#include "core/app/App.h"
#include "core/resources/PrefabsFromFolder.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "events/EventRecord.h"
#include "events/WGEventHandler.h"
#include "events/streaks/LevelPlace.h"
#include "events/ui/EventListItemContent.h"
#include "levels/LevelScene.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"
#include "ui/windows/WGWindow.h"

// Every few levels one asks for a streak, about as long as the player's longest. Whoever finds so many answers in a row
// wins coins. The first answer only opens the streak.
class HotStreakEventHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override {
    WGEventHandler::Init(std::move(event));
    ReadEconomy();
    // A new run begins with the interval already full, so its first level can be hot. The interval
    // has to be read before this.
    if (record.BeginRun(*myEvent)) record.Set("levelsLapsed", levelInterval);
  }
  void OnDataUpdated() override { ReadEconomy(); }
  void OnEventEnded() override { record.Forget(); }

  std::string GetGameButtonText() const override {
    int won = record.GetInt("won");
    // After a win the level no longer asks, so the button shows the goal as reached, such as 7/7,
    // until the prize is collected.
    return IsAsking() ? FormatText("{0}/{1}", streak, Goal()) : won ? FormatText("{0}/{0}", won) : std::string();
  }
  std::string GetProgressText() const override {
    return IsAsking() ? FormatText(Localization::Localize("streaks_x_of_y_upper", "STREAKS {0}/{1}"), streak, Goal())
                      : "";
  }
  float GetProgress() const override { return IsAsking() ? Share(streak, Goal()) : -1; }
  void LoadEventListItemContent(PrefabsFromFolder& loader) override {
    WGEventHandler::LoadEventListItemContent(loader);
    loader.LoadStrictlyTypeNamedPrefab<EventListItemContentProgressbar>()->SetupSlider(GetProgressText(),
                                                                                       std::max(GetProgress(), 0.f));
  }
  bool LooksIdle() const override { return !IsAsking() && !IsRewardReadyToCollect(); }
  std::string GetDescription() const override {
    return Localization::Localize(
        "hot_streak_description",
        "Every few levels there is a hot one. Find enough words in a row there, without a mistake, to win coins!");
  }

  bool IsRewardReadyToCollect() const override { return record.GetInt("won") > 0; }
  // Wins that were not collected add up: two of them at 50 coins pay 100.
  std::vector<EventPrize> GetPrizes() const override { return {{EventPrize::Kind::Coins, reward * Streaks()}}; }
  std::string GetPrizeSource() const override { return "hot streak event"; }
  void OnPrizeCollected() override {
    record.Set("won", 0);
    record.Set("streaks", 0);
    UpdateProgress();
  }

  void OnGameSceneInit() override {
    if (!CanEngageWithEvent()) return;
    streak = 0;
    inStreak = false;
    // A goal once drawn stays until OnLevelComplete() forgets it, so entering the level again
    // doesn't draw another.
    if (!record.Has("lastReq")) record.Set("lastReq", DrawGoal());
    record.Set("levelsLapsed", 0);
    // A level that is too small leaves its streak to the next one.
    bool fits = static_cast<int>(WordRegion::Instance()->GetLines().size()) > Goal();
    // Compared before lastLevel is overwritten below. For a level that is too small the mark goes
    // to the next number, and with the counter back at 0 this level stops asking.
    bool isNew = record["lastLevel"] != Json(LevelPlace());
    record.Set("lastLevel", LevelPlace(fits ? 0 : 1));
    if (!fits) return;
    if (isNew) UpdateProgress();
    Announce(Localization::Localize("hot_streaks_level_e_upper", "HOT STREAKS LEVEL!"));
  }
  void OnGameSceneBegan() override {
    if (CanEngageWithEvent()) ShowOnce(PopupKind::Help);
  }

  void OnValidWordSubmitted() override {
    if (!CanEngageWithEvent()) return;
    // The first right answer sets the flag and counts nothing. With a goal of 3 it takes four
    // answers, which give 0, 1, 2 and 3.
    if (std::exchange(inStreak, true)) streak++;
    if (streak >= Goal()) {
      // Has to come before "won" is set, since that is what IsRewardReadyToCollect() looks at:
      // otherwise a first win would count as a second.
      record.Set("streaks", IsRewardReadyToCollect() ? Streaks() + 1 : 1);
      record.Set("won", Goal());
      // From here CanEngageWithEvent() is false for this level, so further answers neither count
      // nor win again.
      record.Set("lastCollect", LevelPlace());
      OfferPrize();
    }
    UpdateProgress();
  }
  void OnInvalidWordSubmitted() override {
    if (!CanEngageWithEvent()) return;
    inStreak = false;
    streak = 0;
    UpdateProgress();
  }
  void BreakStreak() override { OnInvalidWordSubmitted(); }

  void OnLevelComplete(int levels) override {
    if (record["lastLevel"] == Json(LevelPlace())) record.Forget("lastReq");
    record.Set("levelsLapsed", record.GetInt("levelsLapsed") + levels);
  }
  void AppendLevelCompleteData(Json& properties) const override {
    if (record["lastLevel"] == Json(LevelPlace()))
      properties.Set("Hot Streaks Level Completed", record["lastCollect"] == Json(LevelPlace()));
  }

 private:
  void ReadEconomy() {
    const Json economy = Economy();
    levelInterval = Value(economy, "lvl_interval", 5);
    less = Value(economy, "less", -2, -100);
    more = Value(economy, "more", 2, -100);
    least = Value(economy, "min", 3);
    most = Value(economy, "max", 18);
    reward = Value(economy["reward"], "coins", 50);
  }

  int DrawGoal() const {
    int longest = App::Player().Properties().lifetimeLargestStreak;
    // The upper end is kept above the lower one, whatever the settings. A longest streak of 10
    // gives Range(8, 12) with the defaults; a longest of 0 gives Range(-2, 2), which is then
    // raised to 3.
    int drawn = Random::Shared().Range(longest + less, std::max(longest + less + 1, longest + more));
    return std::min(std::max(drawn, least), most);
  }
  int Goal() const { return record.GetInt("lastReq"); }
  int Streaks() const { return std::max(record.GetInt("streaks"), 1); }  // that are still to be paid

  // The level in play, or the next one, is a hot one that has not been won.
  bool CanEngageWithEvent() const {
    if (LevelScene::isDaily || IsOver()) return false;
    std::string level = LevelPlace();
    if (record["lastCollect"] == Json(level)) return false;
    // OnGameSceneInit() sets the counter back to 0, so from then on it is the mark in lastLevel
    // that keeps the level hot.
    return record.GetInt("levelsLapsed") >= levelInterval || record["lastLevel"] == Json(level);
  }
  // A level can be due before its goal is drawn, and then there is nothing to show yet.
  bool IsAsking() const { return CanEngageWithEvent() && Goal() > 0; }

  EventRecord record{"hotStreakData"};
  int levelInterval = 5, less = -2, more = 2, least = 3, most = 18, reward = 50;
  int streak = 0;
  bool inStreak = false;
};

class HotStreakPopup : public WGWindow {};
REGISTER(HotStreakPopup, WGWindow);

static const EventKind hotStreak("HotStreak", [] { return std::make_unique<HotStreakEventHandler>(); },
                                 {.emblem = "events/hot_streak",
                                  .color = "ember",
                                  .name = Phrase{"hot_streaks_upper", "HOT STREAKS"},
                                  .window = "HotStreakPopup",
                                  .accessPoint = "hotstreaks"});
