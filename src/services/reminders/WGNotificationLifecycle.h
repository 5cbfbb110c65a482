#pragma once

#include "engine/objects/Component.h"
#include "engine/values/DateTime.h"

// For two days it tries to bring a new player back: each time they leave it sets a row of reminders, which their return
// takes back.
class WGNotificationLifecycle : public Component {
 public:
  static bool IsEnabled();  // the title has it, and the player is new

 private:
  void Created() override;
  void OnPause(bool pause);
  void ScheduleDripNotification(bool pause, double totalDays);
  void ScheduleConditionalNotification(bool pause);
  void ConditionalNotifications(int day, const DateTime& when);

  DateTime localInstalledDate;
  DateTime NoonOfNextDay() const { return localInstalledDate.Date().AddDays(1.5); }
  bool knobEnabled = false;
};
