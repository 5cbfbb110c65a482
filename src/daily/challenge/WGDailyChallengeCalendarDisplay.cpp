/*
 * Draws the current month as a grid of day cells and lets the player choose the day to play. The
 * cells are made once and filled anew by Setup, so the same cell may be a day now and a blank
 * later. A click goes from the cell's button through onClicked to OnDayClicked and Choose, which
 * tells the manager first and then redraws from its status. Setup ends by running onDayChosen, so
 * the owner must have set it before the first Setup.
 */
#include "daily/challenge/WGDailyChallengeCalendarDisplay.h"

#include "daily/WGDailyChallengeManager.h"
#include "engine/drawing/Colors.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

namespace {
using Day = WGDailyChallengeCalendarDayDisplay;

constexpr Phrase months[] = {
    Phrase{"january_upper", "JANUARY"}, Phrase{"february_upper", "FEBRUARY"}, Phrase{"march_upper", "MARCH"},
    Phrase{"april_upper", "APRIL"},     Phrase{"may_upper", "MAY"},           Phrase{"june_upper", "JUNE"},
    Phrase{"july_upper", "JULY"},       Phrase{"august_upper", "AUGUST"},     Phrase{"september_upper", "SEPTEMBER"},
    Phrase{"october_upper", "OCTOBER"}, Phrase{"november_upper", "NOVEMBER"}, Phrase{"december_upper", "DECEMBER"}};
}  // namespace

void Day::Created() {
  // The callback is looked up at the click, so the grid can set onClicked after the cell has been
  // made.
  object->Get<Button>()->clicked.Add(Action(this, [this] { onClicked(*this); }));
}

void Day::SetupAsPlaceholder() {
  // With its date emptied, a reused cell can no longer be found under the day it showed before
  // when ShowReplayTooltip searches the cells.
  date = {};
  object->Get<Button>()->interactable = false;
  for (SceneObject* part : object->Children()) part->SetActive(false);
}

void Day::Setup(const DateTime& newDate, bool isChosen) {
  const WGDailyChallengeManager& manager = *WGDailyChallengeManager::Instance();
  date = newDate;
  bool future = date > manager.Status().today;
  // The history is asked by day of the month alone, so the date must lie in the month that it
  // holds.
  int morning = manager.MonthHistory().Stars(date.Day(), true),
      evening = manager.MonthHistory().Stars(date.Day(), false);
  object->Get<Button>()->interactable = !future;
  past->SetActive(!future && !isChosen);
  chosenMark->SetActive(isChosen);
  stars->SetActive(!future);
  sun->picture = "daily/day/sun_" + std::to_string(morning);
  moon->picture = "daily/day/moon_" + std::to_string(evening);
  // SetupAsPlaceholder hid the children, so the number must be shown again when a blank becomes a
  // day.
  dayText->object->SetActive(true);
  dayText->text = std::to_string(date.Day());
  // Stars of the evening alone leave the number lilac.
  dayText->color = Colors::Find(morning > 0 || isChosen ? "ink" : "lilac").value();
}

void Day::Describe(Members<Day>& m) {
  m.field("past", &Day::past)
      .field("chosen", &Day::chosenMark)
      .field("stars", &Day::stars)
      .field("sun", &Day::sun)
      .field("moon", &Day::moon)
      .field("dayText", &Day::dayText);
}
REGISTER(WGDailyChallengeCalendarDayDisplay, Component);

void WGDailyChallengeCalendarDisplay::Created() {
  // Six weeks give 42 cells. The longest case, 31 days after six blanks, takes 37.
  for (int i = 0; i < weeksToDisplay * 7; i++) {
    auto* day = dayCell->Instantiate(object, true)->Get<Day>();
    day->onClicked = {this, &WGDailyChallengeCalendarDisplay::OnDayClicked};
    instantiatedDays.push_back(day);
  }
}

void WGDailyChallengeCalendarDisplay::Setup() {
  const DailyChallengeStatus& status = WGDailyChallengeManager::Instance()->Status();
  DateTime today = status.today, first(today.Year(), today.Month(), 1);
  int before = first.DayOfWeek(), days = DateTime::DaysInMonth(today.Year(), today.Month());
  for (int i = 0; i < static_cast<int>(instantiatedDays.size()); i++) {
    // Counts from zero: with two blanks in front, cell 2 gets 0 and shows the 1st, while cell 1
    // gets -1 and stays blank.
    int day = i - before;
    Day& cell = *instantiatedDays[static_cast<size_t>(i)];
    // Rounds up to whole weeks: 2 blanks and 30 days give 38 / 7 * 7 = 35, which hides the sixth
    // row, while 6 blanks and 31 days give 42.
    cell.object->SetActive(i < (before + days + 6) / 7 * 7);  // not every month needs all rows
    if (day < 0 || day >= days)
      cell.SetupAsPlaceholder();
    else
      cell.Setup(first.AddDays(day), first.AddDays(day) == status.playingDay);
  }
  monthText->text = FormatText(Localization::Localize("daily_date", "{0} {1}"), months[today.Month() - 1].Localized(),
                               status.playingDay.Day());
  onDayChosen();
}

void WGDailyChallengeCalendarDisplay::Choose(const DateTime& day) {
  WGDailyChallengeManager::Instance()->Choose(day);
  Setup();
}

void WGDailyChallengeCalendarDisplay::OnDayClicked(Day& day) {
  HideTooltip();
  Choose(day.Date());
}

Routine WGDailyChallengeCalendarDisplay::ShowReplayTooltip() {
  co_await Seconds{3};
  const WGDailyChallengeManager& manager = *WGDailyChallengeManager::Instance();
  int distance = manager.GetMatchingDayDistance();
  auto* places = PaneDynamicPlacementManager::Instance();
  // A distance of zero means that there is no day to lead to.
  if (distance == 0 || !places) co_return;
  DateTime date = manager.Status().today.AddDays(distance);
  auto day = std::ranges::find(instantiatedDays, date, [](auto& cell) { return cell->Date(); });
  auto* bubble = places->PlaceGameObject<DynamicToolTip>();
  if (day == instantiatedDays.end() || !bubble) co_return;
  tooltip = bubble->object;
  // Goes straight to Choose, because OnDayClicked would stop this routine and destroy the bubble
  // just placed.
  Choose(date);
  bubble->ShowToolTip((*day)->object,
                      Localization::Localize("tap_to_replay_previous_challenges", "Tap to replay previous challenges!"),
                      {.above = true, .displayDuration = 5, .viewport = Rect{0.5f, 0.025f, 0, 0.925f}});
}

void WGDailyChallengeCalendarDisplay::HideTooltip() {
  // Also ends a ShowReplayTooltip that is still waiting, so that no bubble appears after the
  // player has clicked or the calendar has been disabled.
  StopRoutines();
  if (tooltip) tooltip->Destroy();
  tooltip = nullptr;
}

void WGDailyChallengeCalendarDisplay::Describe(Members<WGDailyChallengeCalendarDisplay>& m) {
  m.field("dayCell", &WGDailyChallengeCalendarDisplay::dayCell)
      .field("monthText", &WGDailyChallengeCalendarDisplay::monthText);
}
REGISTER(WGDailyChallengeCalendarDisplay, Component);
