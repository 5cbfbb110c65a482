#pragma once

#include <vector>

#include "ui/Localization.h"

// Reasons to come back, of which one is chosen that the player hasn't heard yet.
class WGRecaptureNotifications {
 public:
  enum class RecaptureType { DAILY_BONUS, DAILY_CHALLENGE, IQ, NEW_PUZZLES, GET_HARDER };
  struct Recapture {
    Phrase title, text;
    const char *amp, *scene;  // its name for analytics, and where it leads
  };
  static const std::vector<Recapture> recaptureNotifications;  // by their type

  WGRecaptureNotifications();

  static bool IsFirstDay();
  static bool CanShowNotif(RecaptureType type);
  RecaptureType GetRandonNotif();  // there always is one

 private:
  std::vector<RecaptureType> sentNotif;  // the oldest first
};
