/*
 * Decides which levels are struck by lightning and counts those won in time. When a board has
 * loaded, the record tells whether this level was struck before or the wait is over; if so, the
 * time starts and the level's controller shows it. Finishing a level shortens the wait and, if
 * time is left, adds to the count that the prize needs. The record carries place, wait and
 * remaining seconds, so a struck level can be left and resumed.
 */
#include "events/lightning/LightningLevelsEventHandler.h"

#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "events/lightning/LightningLevelsUIController.h"
#include "events/streaks/LevelPlace.h"
#include "levels/LevelScene.h"
#include "play/board/WordRegion.h"
#include "ui/windows/WGWindow.h"

void LightningLevelsEventHandler::OnDataUpdated() {
  // The comparison may read and write the record, so the record has to be turned to this run
  // first.
  record.BeginRun(*myEvent);
  CompareRewarded(myEvent->eventData.GetData()["rewarded"]);
}

std::string LightningLevelsEventHandler::GetDescription() const {
  return DescribeByPrize(
      Phrase{"lightning_levels_coin_description",
             "Lightning Levels appear randomly during gameplay. Complete the levels before time expires to "
             "earn a reward!"},
      Phrase{"lightning_levels_bonus_wheel_description",
             "Lightning Levels appear randomly during gameplay. Complete the levels before time expires for "
             "a chance to earn up to {0} Coins or {1} Golden Pears on the Bonus Wheel!"},
      Phrase{"lightning_levels_bonus_slots_description",
             "Lightning Levels appear randomly during gameplay. Complete the levels before time expires for "
             "a chance to win up to 900 coins or golden pears on the bonus spinner!"});
}
std::string LightningLevelsEventHandler::GetPrizeText() const {
  return FormatText(
      Localization::Localize("lightning_levels_congrats", "Congratulations! You completed {0} lightning levels!"),
      Goal());
}

// A lightning level that the player comes back to goes on with the time that was left.
void LightningLevelsEventHandler::OnWordRegionLoaded() {
  if (LevelScene::isDaily || Completed() >= Goal()) return;
  bool isStruck = record["level"] == Json(LevelPlace());
  // The wait holds back new lightning only; a level already struck passes, though its own wait was
  // drawn when it was struck.
  if (!isStruck && record.GetInt("levels_left") > 0) return;
  if (!isStruck) {
    record.Set("level", LevelPlace());
    record.Set("levels_left", DrawInterval());
    record.Set("countdown_sec", SecondsInAll());
    UpdateProgress();
  }
  // EndTime leaves 0 here, so a level whose time ran out gets no second try.
  if (record.GetInt("countdown_sec") < 1) return;
  StartTime(static_cast<float>(record.GetInt("countdown_sec")));
  if (auto* level = LightningLevelsUIController::Instance())
    level->ShowLightningEffects(*this, !record.GetBool("explained"));
  // Set after the call above has read it, so the explanation comes with the first lightning only.
  record.Set("explained", true);
}

int LightningLevelsEventHandler::DrawInterval() const {
  constexpr int farthest = 100;
  const Json interval = Economy()["interval"];
  int least = std::min(Value(interval, "min", 3, 0), farthest), most = std::min(Value(interval, "max", 7, 0), farthest);
  // Range leaves out its upper end, hence the inner + 1. The outer one pays for the struck level
  // itself, which also lowers the wait when finished: a draw of 3 is stored as 4 and leaves three
  // plain levels in between.
  return Random::Shared().Range(least, std::max(least, most) + 1) + 1;
}

void LightningLevelsEventHandler::OnLevelComplete(int) {
  record.Set("levels_left", std::max(record.GetInt("levels_left") - 1, 0));
  if (SecondsLeft() <= 0) return;
  // Counted before EndTime, which updates the progress and sets the time to 0, so that the button
  // no longer belongs to the lightning when it is refreshed.
  record.Set("completed_levels", Completed() + 1);
  EndTime();
  if (auto* level = LightningLevelsUIController::Instance()) level->UpdateEventButton();
  OfferPrize();
}

// The level is still running: its time has stood still since the last word.
void LightningLevelsEventHandler::AppendLevelCompleteData(Json& properties) const {
  properties.Set("Lightning Level", SecondsLeft() > 0);
}

float LightningLevelsEventHandler::SecondsInAll() const {
  int rows = std::max(static_cast<int>(WordRegion::Instance()->GetLines().size()), 1);
  // The limit is applied per row, so the product stays within longest. The extra second is the one
  // shown as 0: 8 rows at 15 seconds give 121, and the countdown begins at 2:00.
  return static_cast<float>(std::min(Value(Economy(), "sec_per_wd", 15), longest / rows) * rows + 1);
}
std::string LightningLevelsEventHandler::GetTimeText() const {
  return FormatText("{0}:{1:D2}", GetLightningCountDown() / 60, GetLightningCountDown() % 60);
}
void LightningLevelsEventHandler::Hold(bool held) {
  // Stores the seconds rounded up, so 12.3 is resumed as 13. Running on writes nothing; the record
  // keeps the older value until the next stop.
  if (held) record.Set("countdown_sec", GetLightningCountDown() + 1);
}

class WGLightningLevelsPopup : public WGWindow {};
REGISTER(WGLightningLevelsPopup, WGWindow);

static const EventKind lightningLevels("LightningLevels",
                                       [] { return std::make_unique<LightningLevelsEventHandler>(); },
                                       {.emblem = "events/lightning_levels",
                                        .color = "steel",
                                        .name = Phrase{"lightning_levels_upper", "LIGHTNING LEVELS"},
                                        .window = "WGLightningLevelsPopup",
                                        .accessPoint = "lightninglevels"});
