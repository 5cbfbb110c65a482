/*
 * Turns the first chapter finished during an event into a multiplier on chapter rewards. The
 * "joined" mark in the record is the switch: OnLevelComplete sets it, and the texts, the toast and
 * ApplyBonuses read it through TakesPart. The multiplier itself lives in the shared GameEcon, so
 * ApplyBonuses has to run again when the mark or the run changes.
 */
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "events/EventRecord.h"
#include "events/EventToast.h"
#include "events/WGEventHandler.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/PlayingLevel.h"
#include "play/QLRChapterManager.h"
#include "ui/widgets/Countdown.h"
#include "ui/windows/WGWindow.h"

// Whoever finishes a chapter while this is on is paid several times as much for each further one.
class ExtraChapterEventHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override {
    WGEventHandler::Init(std::move(event));
    // The record has to move on to this run before the bonus is worked out, or a "joined" left
    // from the last run would still raise the rewards.
    record.BeginRun(*myEvent);
    ApplyBonuses();
  }
  void OnEventEnded() override {
    // With the record emptied first, TakesPart is false and ApplyBonuses puts the shared
    // multiplier back to 1.
    record.Forget();
    ApplyBonuses();
  }
  void ApplyBonuses() override {
    App::GetGameEcon().chapterClearedRewardMultiplier = TakesPart() && !IsOver() ? Times() : 1;
  }

  std::string GetProgressText() const override {
    return TakesPart() ? FormatText(Localization::Localize("x_chapter_rewards_upper", "{0}X CHAPTER REWARDS"), Times())
                       : Localization::Localize("complete_a_chapter_upper", "COMPLETE A CHAPTER");
  }
  float GetProgress() const override {
    int first = QLRChapterManager::GetCurrentChapterFirstLevel(),
        last = QLRChapterManager::GetCurrentChapterLastLevel();
    // In a chapter of levels 21 to 40, a player at level 31 has done 10 of 20, which gives 0.5.
    // The 1 added counts the last level too, and the clamp covers a level outside the chapter.
    return std::clamp(Share(App::Title().PlayerLevel() - first, last + 1 - first), 0.f, 1.f);
  }
  std::string GetDescription() const override {
    return FormatText(
        TakesPart()
            ? Localization::Localize("chapter_rewards_unlocked", "{0}X Chapter Rewards unlocked for a limited time!")
            : Localization::Localize("complete_chapter", "Complete a Chapter to unlock {0}X Chapter Rewards!"),
        Times());
  }

  // Once a day, and right after the player has joined.
  void OnGameSceneBegan() override {
    std::string today = DateTimeCheat::Today().ToText("MM/dd/yyyy");
    if (LevelScene::isDaily || record["shown"] == Json(today)) return;
    DuePopup::Greet(PopupKind::Lesson, [&] {
      // The date is noted only when the callback runs; until then the day does not count as used.
      record.Set("shown", today);
      ShowWindow();
    });
  }
  void OnLevelComplete(int) override {
    if (TakesPart())
      return EventToast::Show(
          *this,
          FormatText(Localization::Localize("chapter_complete_reward_upper", "{0} X CHAPTER COMPLETE REWARD"), Times()),
          FormatText(Localization::Localize("time_left", "{0} left"),
                     Countdown::ToText(TimeLeft(), Countdown::Format::Units)));
    if (!IsLastOfChapter()) return;
    record.Set("joined", true);  // this chapter is paid as ever
    // Without the date, the check in OnGameSceneBegan passes again on the same day, and the window
    // returns with the text for unlocked rewards.
    record.Forget("shown");
    UpdateProgress();
  }

 private:
  bool TakesPart() const { return record.GetBool("joined"); }
  static float Times() { return App::GetGameEcon().extraChapterEventMultiplier; }
  // The player's level moves on only after this.
  static bool IsLastOfChapter() {
    // Where a chapter ends at level 40, the player's level still reads 40 here. Asked any later,
    // it would have moved on and the end of the chapter would be missed.
    return PlayingLevel::InCategoryPack()
               ? CategoryPacksManager::IsCurrentLevelLastWithinChapter()
               : App::Title().PlayerLevel() == QLRChapterManager::GetCurrentChapterLastLevel();
  }

  EventRecord record{"ExtraChapterEvent"};
};

class WGExtraChapterRewardsPopup : public WGWindow {};
REGISTER(WGExtraChapterRewardsPopup, WGWindow);

static const EventKind extraChapter("ExtraChapterRewards", [] { return std::make_unique<ExtraChapterEventHandler>(); },
                                    {.emblem = "events/extra_chapter",
                                     .color = "teal",
                                     .name = Phrase{"extra_chapter_reward_upper", "EXTRA CHAPTER REWARDS"},
                                     .window = "WGExtraChapterRewardsPopup",
                                     .accessPoint = "ecr",
                                     .knowsDaily = true});
