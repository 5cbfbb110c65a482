#pragma once

#include <string>

#include "engine/values/DateTime.h"
#include "engine/values/Json.h"

// What a reminder is about. The phone knows them by these numbers.
enum class NotificationType {
  ALL = 0,
  GENERAL = 1,
  BONUS_CREDITS = 2,
  FREE_HINT_48 = 5,
  FREE_HINT_1 = 6,
  POST_AD = 7,
  INSTALL_RECAPTURE = 14,
  LEVEL_ANSWER = 15,
  DC_REMINDER_M = 16,
  DC_REMINDER_E = 17,
  PB_REMINDER = 18,
  GT_FREE_TRIAL = 19,
  NEW_LIBRARY_BOOKS = 20,
  LIVES_REMINDER = 21,
  LIFECYCLE_DRIP = 22,
  LIFECYCLE_COND = 23,
  QLR_PET_HUNGRY = 24,
  QZA_EXTRA_LIFE = 25
};

enum class NotificationInterval { NO_INTERVAL = 0, DAILY = 86400, WEEKLY = 604800, MONTHLY = 2419200 };  // seconds
enum class NotificationPriority { DEFAULT, HIGH };

struct NotificationOptions {
  std::string title = {};           // or else the game's name
  Json extraData = Json::Object();  // what tapping it leads to, as in a link; "notification_type" is its name
  std::string imageUrl = {};
  NotificationInterval interval = NotificationInterval::NO_INTERVAL;
  NotificationPriority priority = NotificationPriority::DEFAULT;
  bool useTimeModifier = true;  // what would come at night waits for the morning
  // From then on it is of no use, and does not come.
  DateTime before = DateTime::Max();
};

// Reminders that the phone shows while the game is away, as long as the player wants them.
//
//   LocalNotificationsPlugin::PostNotification(NotificationType::QLR_PET_HUNGRY, DateTimeCheat::Now().AddDays(1), text,
//                                              {.extraData = Json::Object({{"notification_type", "pet_hungry"}})});
class LocalNotificationsPlugin {
 public:
  static void Initialize(const std::string& gameName);  // before that there are no reminders
  static bool IsInitialized() { return initialized; }
  static bool IsNotificationEnabled() { return initialized && AllOn(); }

  // Of some types only one may wait: a new one takes its place.
  static void PostNotification(NotificationType type, const DateTime& when, const std::string& message,
                               const NotificationOptions& options = {});
  // On that day, at any time between nine and six.
  static void PostRandomizedNotification(NotificationType type, const DateTime& when, const std::string& message,
                                         const Json& extraData = Json::Object());
  static void KillNotification(NotificationType type, const std::string& message = {});  // or all of that type

  static bool AllOn();  // the player's own switch
  static void EnableNotifications() { Switch(true); }
  static void DisableNotifications() { Switch(false); }

 private:
  static void Switch(bool on);

  static inline bool initialized = false;
  static inline std::string gameName;
};
