/*
 * Keeps the state of the trail: which day it is, how many levels count for it, which days are paid
 * and whether the wagon is broken. These are derived from the server's time and a small record of
 * one day and its levels, so a new day shows by itself and is written down when a level is
 * completed or the wagon repaired. GetState() sums this up for the window and for the prize.
 */
#include "events/trail/OnTheTrailEventHandler.h"

#include "core/resources/PrefabsFromFolder.h"
#include "economy/CurrencyController.h"
#include "engine/values/Format.h"
#include "events/GameEventsManager.h"
#include "events/trail/EventListItemContentOnTheTrail.h"

namespace {
const TimeSpan day = TimeSpan::FromDays(1);

const EventKind onTheTrail("OnTheTrail", [] { return std::make_unique<OnTheTrailEventHandler>(); },
                           {.emblem = "events/trail",
                            .color = "blue",
                            .name = Phrase{"on_the_trail_upper", "ON THE TRAIL"},
                            .window = "WGOnTheTrailPopup",
                            .accessPoint = "onthetrail",
                            .knowsDaily = true});
}  // namespace

void OnTheTrailEventHandler::Init(std::shared_ptr<GameEventV2> event) {
  WGEventHandler::Init(std::move(event));
  if (record.BeginRun(*myEvent)) record.Set("day", Today());  // whoever comes late has missed nothing
}

int OnTheTrailEventHandler::GetEventDurationInDays() const {
  // Part of a day at the end is dropped: a run of five and a half days has five stops.
  return std::max(static_cast<int>((myEvent->timeEnd - myEvent->timeStart).TotalSeconds() / day.TotalSeconds()), 1);
}

int OnTheTrailEventHandler::Today() const {
  double days = (GameEventsManager::ServerTime() - myEvent->timeStart).TotalDays();
  // Stays within the trail when the time lies before the start or in a leftover part at the end.
  return std::clamp(static_cast<int>(days), 0, GetEventDurationInDays() - 1);
}

TimeSpan OnTheTrailEventHandler::GetTimeLeftUntilEndOfDay() const {
  return std::max(myEvent->timeStart.AddDays(Today() + 1) - GameEventsManager::ServerTime(), TimeSpan());
}

int OnTheTrailEventHandler::Entry(const char* list, const std::vector<int>& usual, int day) const {
  const Json given = Economy()[list];
  // Days beyond the end of a list use its last entry: with the usual rewards, day 6 gets entry 4,
  // which is 1000.
  size_t count = given.Count() ? given.Count() : usual.size(), at = std::min(static_cast<size_t>(day), count - 1);
  int fallback = usual[std::min(at, usual.size() - 1)];
  // Value() reads by name, so the entry is wrapped in an object to get the same fallback as other
  // settings.
  return Value(Json::Object({{"entry", given[at]}}), "entry", fallback);
}

bool OnTheTrailEventHandler::EventCompleted() const {
  return IsRewarded(GetEventDurationInDays() - 1) || IsTrue(myEvent->eventData.GetData()["rewarded"]);
}

bool OnTheTrailEventHandler::IsRewardReadyToCollect() const { return GetState() == State::RewardAvailable; }

OnTheTrailEventHandler::State OnTheTrailEventHandler::GetState() const {
  // Comes first, because with a broken wagon the levels and the goal are those of the day before.
  if (IsWagonBroken()) return State::BrokenWagon;
  if (IsRewarded(Day())) return State::DayCompleted;
  return CompletedLevels() >= Goal() ? State::RewardAvailable : State::InProgress;
}

void OnTheTrailEventHandler::Keep(int day, int levels) {
  record.Set("day", day);
  record.Set("levels", levels);
  UpdateProgress();
}

void OnTheTrailEventHandler::OnLevelComplete(int levels) {
  if (IsWagonBroken() || IsRewarded(Day())) return;
  // On a new day CompletedLevels() is 0, so yesterday's levels aren't carried over.
  Keep(Day(), CompletedLevels() + levels);
  // A day's prize is lost with the day, so it doesn't wait for its turn.
  if (IsRewardReadyToCollect()) DuePopup::Greet(PopupKind::Duty, [this] { ShowWindow(); });
}

void OnTheTrailEventHandler::OnPrizeCollected() {
  Json rewarded = Json::Array();
  // The list is written anew for the whole trail, with the days already paid kept in it.
  for (int i = 0; i < GetEventDurationInDays(); i++) rewarded.Add(i == Day() || IsRewarded(i));
  record.Set("days_rewarded", rewarded);
  // True once the last day is paid; earlier missed days don't matter.
  if (EventCompleted()) GameEventsManager::Instance()->PutUpdate(myEvent->id, Json::Object({{"rewarded", true}}));
  UpdateProgress();
}

bool OnTheTrailEventHandler::FixWagon() {
  if (!IsWagonBroken()) return true;
  if (!CurrencyController::DebitBalance(FixPrice(), "Wagon Fix")) return false;
  // Writing today's date is what mends the wagon, since the day is then no longer new. It comes
  // after the payment, so a player short of coins changes nothing.
  Keep(Today(), 0);
  return true;
}

std::string OnTheTrailEventHandler::GetMainMenuButtonText() const {
  return GetEventDisplayName() + " " + GetGameButtonText();
}
std::string OnTheTrailEventHandler::GetGameButtonText() const {
  return FormatText("{0}/{1}", CompletedLevels(), Goal());
}
std::string OnTheTrailEventHandler::GetProgressText() const {
  return FormatText(Localization::Localize("x_of_y_levels_upper", "{0}/{1} LEVELS"), CompletedLevels(), Goal());
}
std::string OnTheTrailEventHandler::GetCustomizedEventListItemTimerText() const {
  TimeSpan left = GetTimeLeftUntilEndOfDay();
  // Hours include whole days and minutes are the rest: 90 minutes read 1h 2m with 30 in place of
  // the 2.
  return FormatText(Localization::Localize("day_x_time_upper", "DAY {0}: {1}h {2}m"), Today() + 1,
                    static_cast<int>(left.TotalHours()), left.Minutes());
}
void OnTheTrailEventHandler::LoadEventListItemContent(PrefabsFromFolder& loader) {
  if (auto* content = loader.LoadStrictlyTypeNamedPrefab<EventListItemContentOnTheTrail>())
    content->Setup(GetProgress(), GetProgressText(), IsWagonBroken());
}
