/*
 * Runs an event in tiers: a tier asks for a number of hot levels, each won by a streak of right
 * answers, and pays its own prize. OnGameSceneInit() sets the goal for a level that is due, the
 * answers move the streak, and OnLevelComplete() counts the level if the goal was reached. When
 * the tier has enough levels its prize is offered, and no level is hot until OnPrizeCollected()
 * moves on to the next tier. The record keeps tiers, counts and reached streaks; a streak still
 * under way is held in memory.
 */
#include "engine/values/Format.h"
#include "events/EventRecord.h"
#include "events/WGEventHandler.h"
#include "events/streaks/LevelPlace.h"
#include "events/ui/WGEventButton_Game.h"
#include "levels/LevelScene.h"
#include "play/board/WordRegion.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"
#include "ui/windows/WGWindow.h"

// Every few levels one asks for a streak. So many of those levels won bring a prize, and the next prize takes more.
class SuperStreakEventHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override {
    WGEventHandler::Init(std::move(event));
    ReadEconomy();
    // The interval counts as passed when a run begins, so the player needn't wait for the first
    // hot level.
    if (record.BeginRun(*myEvent)) record.Set("levelsLapsed", levelInterval);
  }
  void OnDataUpdated() override { ReadEconomy(); }
  void OnEventEnded() override { record.Forget(); }
  // Tiers count from 0, so with three of them the event is complete when curTier is 3.
  bool EventCompleted() const override { return Tier() >= static_cast<int>(tiers.size()); }

  std::string GetGameButtonText() const override {
    if (!CanEngageWithEvent() || goal == 0) return {};
    return FormatText("{0}\n{1}/{2}", Localization::Localize("streak_upper", "STREAK"), streak, goal);
  }
  std::string GetProgressText() const override { return FormatText("{0}/{1}", LevelsCompleted(), LevelsRequired()); }
  float GetProgress() const override { return Share(LevelsCompleted(), LevelsRequired()); }
  // Progress inside the level, unlike GetProgress(), which follows the levels won towards the
  // prize.
  float GetGameProgress() const override { return Share(streak, goal); }
  bool LooksIdle() const override { return !CanEngageWithEvent() && !IsRewardReadyToCollect(); }
  std::string GetDescription() const override {
    // Uses the streak from the settings, because the goal of a level isn't known outside it and
    // may be lower.
    return DescribeByPrize(Phrase{"ssw_event_popup_coins",
                                  "During Super Streak Levels, get streaks of {0} or more correct answers in a row. "
                                  "Complete {1} Super Streak levels to earn a big reward!"},
                           Phrase{"ssw_event_popup_bonus_wheel",
                                  "During Super Streak Levels, get streaks of {0} or more correct answers in a row. "
                                  "Complete {1} Super Streak levels for a chance to earn up to {2} coins and {3} "
                                  "golden pears on the Bonus Wheel!"},
                           Phrase{"ssw_event_popup_bonus_spin",
                                  "In Super Streak levels, find {0} or more words in a row. Complete {1} of them for a "
                                  "chance to win up to 900 coins or golden pears on the bonus spinner!"},
                           knobGoal, LevelsRequired());
  }

  bool IsRewardReadyToCollect() const override { return !EventCompleted() && LevelsCompleted() >= LevelsRequired(); }
  std::vector<EventPrize> GetPrizes() const override { return {Prize()}; }
  std::string GetPrizeText() const override {
    return Localization::Localize("super_streak_prize_exc", "Super Streak Completed!");
  }
  std::string GetPrizeSource() const override { return "Super Streak Weekend"; }
  void OnPrizeCollected() override {
    // Each tier counts from 0. With the default tiers 2 levels bring 25 coins, then 3 more bring
    // 75, then 5 more bring 150.
    record.Set("levelsCompleted", 0);
    record.Set("curTier", Tier() + 1);
    UpdateProgress();
  }

  void OnGameSceneInit() override {
    if (!CanEngageWithEvent()) return UpdateProgress(-secondsOfPriority);  // others come first on the level's button
    // One answer opens the streak without counting, so a level can give one less than it has
    // words. With 5 asked, a level of four words has a goal of 3, and one of ten words keeps 5.
    goal = std::max(std::min(knobGoal, static_cast<int>(WordRegion::Instance()->GetLines().size()) - 1), 0);
    // Has to be read before lastLevel is written below. Entering the same level again brings back
    // a streak that had reached the goal; one cut short was not recorded and starts over.
    bool resumed = record["lastLevel"] == Json(LevelPlace());
    if (!resumed) record.Set("lastStreak", 0);
    streak = std::min(record.GetInt("lastStreak"), goal);
    inStreak = false;
    record.Set("lastLevel", LevelPlace());
    record.Set("levelsLapsed", 0);
    UpdateProgress(secondsOfPriority);
    Announce(Localization::Localize("ssw_level_start", "Super Streak Level!"));
  }
  void OnGameSceneBegan() override {
    if (CanEngageWithEvent()) ShowOnce(PopupKind::Help);
  }

  void OnValidWordSubmitted() override {
    if (!CanEngageWithEvent()) return;
    // The streak stops at the goal, so the button doesn't go past 5/5.
    if (std::exchange(inStreak, true) && streak < goal) streak++;
    if (streak >= goal) record.Set("lastStreak", streak);
    UpdateProgress();
  }
  void OnInvalidWordSubmitted() override {
    if (!CanEngageWithEvent()) return;
    inStreak = false;
    // Comes before the reset, while it can still be seen that there was a streak to lose.
    if (streak > 0 && streak < goal) ExplainBreak();
    // A streak that has reached the goal is kept: mistakes later in the level don't take the win
    // away.
    if (streak < goal) streak = 0;
    UpdateProgress();
  }
  void BreakStreak() override { OnInvalidWordSubmitted(); }

  void OnLevelComplete(int levels) override {
    // Asked before the counter rises. Otherwise the level that fills the interval would pass as a
    // hot one, with the streak that is still in memory from the last.
    bool engaged = CanEngageWithEvent();
    record.Set("levelsLapsed", record.GetInt("levelsLapsed") + levels);
    if (!engaged || streak < goal) return;
    record.Set("levelsCompleted", LevelsCompleted() + 1);
    // The level just counted may complete the tier, and then the prize takes the place of the
    // announcement.
    if (IsRewardReadyToCollect()) return OfferPrize();
    Announce(Localization::Localize("super_streak_completed_exc", "Super Streak Level Complete!"));
  }
  void AppendLevelCompleteData(Json& properties) const override {
    properties.Set("Super Streak Level Completed", CanEngageWithEvent() && streak >= goal);
  }

 private:
  struct StreakTier {
    int levels;
    EventPrize prize;
  };
  static constexpr int secondsOfPriority = 600;

  void ReadEconomy() {
    const Json economy = Economy()[Bucket()];
    levelInterval = Value(economy, "lvl_int", 5);
    knobGoal = Value(economy, "streak", 5);
    // A setting that is missing means yes.
    explainsBreak = economy["sb_tt"].IsNull() || IsTrue(economy["sb_tt"]);
    // These stand unless the settings bring a full list of their own.
    tiers = {
        {2, {EventPrize::Kind::Coins, 25}}, {3, {EventPrize::Kind::Coins, 75}}, {5, {EventPrize::Kind::Coins, 150}}};
    std::vector<StreakTier> read;
    for (const Json& tier : economy["tiers"].Items())
      read.push_back({Value(tier, "lvl", 0), EventPrize::Read(tier["rwd"], {})});
    // One tier without levels or without a readable prize rejects the whole list. An empty list
    // passes this test, which is why it is checked separately below.
    bool sensible = std::ranges::all_of(
        read, [](const StreakTier& tier) { return tier.levels > 0 && tier.prize.kind != EventPrize::Kind::None; });
    if (sensible && !read.empty()) tiers = std::move(read);
  }

  // Only once: the player has a streak to lose.
  void ExplainBreak() {
    auto* button = Objects::First<WGEventButton_Game>();
    auto* placement = PaneDynamicPlacementManager::Instance();
    // The flag is set after the tooltip has been shown, so when there is no button or no place for
    // it, the next break tries again.
    if (!explainsBreak || !button || !placement || record.GetBool("seenBreakFtux")) return;
    if (auto* tooltip = placement->PlaceGameObject<DynamicToolTip>()) {
      tooltip->ShowToolTip(button->ButtonObject(),
                           Localization::Localize("streak_break_ftux_tooltip",
                                                  "The streak count will reset when you break the word streak!"),
                           {.above = true, .size = {700, 0}});
      record.Set("seenBreakFtux", true);
    }
  }

  int Tier() const { return record.GetInt("curTier"); }
  // Past the last tier this stays on the last one, so texts and progress still have something to
  // show when the event is complete.
  const StreakTier& Current() const { return tiers[size_t(std::min(Tier(), static_cast<int>(tiers.size()) - 1))]; }
  int LevelsRequired() const { return Current().levels; }
  const EventPrize& Prize() const { return Current().prize; }
  int LevelsCompleted() const { return record.GetInt("levelsCompleted"); }

  bool CanEngageWithEvent() const {
    // A prize that waits to be collected holds back further hot levels, so no level is counted
    // beyond what the tier needs.
    if (EventCompleted() || IsOver() || IsRewardReadyToCollect() || LevelScene::isDaily) return false;
    return record.GetInt("levelsLapsed") >= levelInterval || record["lastLevel"] == Json(LevelPlace());
  }

  EventRecord record{"superStreakData"};
  std::vector<StreakTier> tiers;
  int levelInterval = 5, knobGoal = 5;
  bool explainsBreak = true;
  // Both are set when a hot level opens; a goal of 0 leaves the button without text.
  int streak = 0, goal = 0;
  bool inStreak = false;
};

class SuperStreakPopup : public WGWindow {};
REGISTER(SuperStreakPopup, WGWindow);

static const EventKind superStreak("SuperStreak", [] { return std::make_unique<SuperStreakEventHandler>(); },
                                   {.emblem = "events/super_streak",
                                    .color = "blue",
                                    .name = Phrase{"super_streak_upper", "SUPER STREAK"},
                                    .window = "SuperStreakPopup",
                                    .accessPoint = "superstreak",
                                    .lobby = "home"});
