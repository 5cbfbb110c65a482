/*
 * Counts by waiting a second at a time and not by a clock, so time in which the routine does not
 * run is not made up. Run starts Tick, and SetTime and AddTime change the value that a running
 * Tick goes on from.
 */
#include "ui/widgets/TimerText.h"

#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Format.h"

void TimerText::Start() {
  UpdateText();
  if (runOnStart) Run();
}

void TimerText::Run() {
  // One Tick at most, or the time would run double. A call on an inactive object is not
  // remembered.
  if (isRunning || !object->IsActiveInHierarchy()) return;
  isRunning = true;
  Tick();
}

void TimerText::Stop() {
  // Ends Tick before its last lines, so the callback does not come.
  StopRoutines();
  isRunning = false;
}

void TimerText::SetTime(int seconds) {
  timeValue = std::max(seconds, 0);
  UpdateText();
}

void TimerText::AddTime(int seconds) {
  timeValue += seconds;
  UpdateText();
}

// AddTime may have taken the value below zero.
Routine TimerText::Tick() {
  while (true) {
    UpdateText();
    co_await Seconds{1};
    // From 2 it shows 2, 1 and 0, a second each, and then ends. Counting up goes on until Stop.
    if (!countUp && timeValue <= 0) break;
    timeValue += countUp ? 1 : -1;
  }
  isRunning = false;
  onCountDownComplete();
}

void TimerText::UpdateText() {
  Text* text = object->Get<Text>();
  if (!text) return;
  int left = std::max(timeValue, 0);
  // Hours start again after 24: 90000 seconds show as 1 hour.
  int hours = left / 3600 % 24, minutes = left / 60 % 60, seconds = left % 60;
  if (!showHour || !showMinute)
    text->text = FormatText("{0:D2}:{1:D2}", minutes, seconds);
  else
    text->text = FormatText(showSecond ? "{0:D2}:{1:D2}:{2:D2}" : "{0:D2}:{1:D2}", hours, minutes, seconds);
}

void TimerText::Describe(Members<TimerText>& m) {
  m.field("countUp", &TimerText::countUp)
      .field("runOnStart", &TimerText::runOnStart)
      .field("timeValue", &TimerText::timeValue)
      .field("showHour", &TimerText::showHour)
      .field("showMinute", &TimerText::showMinute)
      .field("showSecond", &TimerText::showSecond)
      .handler("Run", &TimerText::Run)
      .handler("Stop", &TimerText::Stop);
}
REGISTER(TimerText, Component);
