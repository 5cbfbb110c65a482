#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/values/DateTime.h"

// A day of the calendar. Its sun grows and its moon waxes with the stars won in the morning and in the evening.
class WGDailyChallengeCalendarDayDisplay : public Component {
 public:
  void SetupAsPlaceholder();
  void Setup(const DateTime& date, bool isChosen);
  const DateTime& Date() const { return date; }
  Callback<WGDailyChallengeCalendarDayDisplay&> onClicked;

  static void Describe(Members<WGDailyChallengeCalendarDayDisplay>& m);

 private:
  void Created() override;

  DateTime date;
  Ref<SceneObject> past, chosenMark, stars;
  Ref<Image> sun, moon;
  Ref<Text> dayText;
};

// The days of this month, of which the player chooses one to play.
class WGDailyChallengeCalendarDisplay : public Component {
 public:
  void Setup();
  Callback<> onDayChosen;

  // Leads the eye to the last day that has stars left, after a while and once.
  Routine ShowReplayTooltip();
  void HideTooltip();

  static void Describe(Members<WGDailyChallengeCalendarDisplay>& m);

 private:
  void Created() override;
  void Disabled() override { HideTooltip(); }
  void OnDayClicked(WGDailyChallengeCalendarDayDisplay& day);
  void Choose(const DateTime& day);

  static constexpr int weeksToDisplay = 6;
  Ref<SceneObject> dayCell, tooltip;
  Ref<Text> monthText;
  std::vector<Ref<WGDailyChallengeCalendarDayDisplay>> instantiatedDays;  // from a Sunday on
};
