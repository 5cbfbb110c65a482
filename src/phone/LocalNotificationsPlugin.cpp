/*
 * Hands reminders to the phone after checking the player's switch, the hour and the time limit.
 * Initialize has to come first: until then posting and switching do nothing. The switch is kept in
 * the store, and turning it also tells the phone, the tracker and the listeners.
 */
#include "phone/LocalNotificationsPlugin.h"

#include <algorithm>

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "device/DeviceProperties.h"
#include "device/Reminders.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Random.h"
#include "player/PlayerHooks.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"

namespace {
constexpr const char* switchKey = "player_notification_1";
// With nothing stored AllOn falls back to on, so reminders run until the player turns them off.
constexpr int off = 1, on = 2;

bool IsSingle(NotificationType type) {
  using enum NotificationType;
  constexpr NotificationType single[] = {BONUS_CREDITS,     FREE_HINT_48, FREE_HINT_1,   POST_AD,
                                         INSTALL_RECAPTURE, LEVEL_ANSWER, DC_REMINDER_M, QZA_EXTRA_LIFE};
  return std::ranges::find(single, type) != std::end(single);
}

// From 23:00 to 7:59 nobody wants to be reminded. The minute stays.
DateTime OfficeHours(DateTime local) {
  while (local.Hour() <= 7 || local.Hour() > 22) local = local.AddSeconds(3600);
  // So 23:40 takes nine steps to 8:40 the next morning, 7:15 becomes 8:15, and 22:59 stays as it
  // is.
  return local;
}

// Before Initialize the token is left out altogether. With reminders switched off a dash goes in
// its place.
const DeviceTold token([](Json& device) {
  std::string own = DeviceProperties::NotificationToken();
  if (!own.empty() && LocalNotificationsPlugin::IsInitialized())
    device.Set("notification_token", LocalNotificationsPlugin::IsNotificationEnabled() ? own : "-");
});
}  // namespace

void LocalNotificationsPlugin::Initialize(const std::string& name) {
  gameName = name;
  initialized = true;
}

void LocalNotificationsPlugin::PostNotification(NotificationType type, const DateTime& when, const std::string& message,
                                                const NotificationOptions& options) {
  if (!IsNotificationEnabled()) return;
  // This comes before the time limit is checked, so the waiting reminder goes even if the new one
  // turns out to be too late.
  if (IsSingle(type)) KillNotification(type);
  DateTime time = options.useTimeModifier ? OfficeHours(when.ToUtc().ToLocal()) : when;
  // Checked after the move to the morning: a reminder for 23:30 that is of use until 6:00 has
  // become 8:30 by now and is dropped.
  if (time.ToUtc() >= options.before.ToUtc()) return;
  // A time already past is raised to the present.
  Reminders::Set({.type = static_cast<int>(type),
                  .title = options.title.empty() ? gameName : options.title,
                  .message = message,
                  .when = std::max(time.ToUtc(), DeviceClock::UtcNow()),
                  .interval = static_cast<int>(options.interval),
                  .data = options.extraData.Write(),
                  .image = options.imageUrl,
                  .important = options.priority == NotificationPriority::HIGH});
}

void LocalNotificationsPlugin::PostRandomizedNotification(NotificationType type, const DateTime& when,
                                                          const std::string& message, const Json& extraData) {
  double hours = 9 + 9 * Random::Shared().Fraction();
  // The hour is shifted before the date is taken, so 23:30 on a Monday counts as Tuesday. A
  // fraction of 0 gives 9:00 and 0.5 gives 13:30, which needs no further shift.
  PostNotification(type, OfficeHours(when.ToUtc().ToLocal()).Date().AddSeconds(hours * 3600), message,
                   {.extraData = extraData, .useTimeModifier = false});
}

void LocalNotificationsPlugin::KillNotification(NotificationType type, const std::string& message) {
  Reminders::Withdraw(static_cast<int>(type), message);
}

bool LocalNotificationsPlugin::AllOn() { return Store::GetInt(switchKey, on) >= on; }

void LocalNotificationsPlugin::Switch(bool value) {
  if (!initialized) return;
  Reminders::Allow(value);
  Store::SetInt(switchKey, value ? on : off);
  App::Tracker().Track(Events::NOTIFICATAION_ALL, Json::Object({{"AllNotificationsChanged", value}}));
  NotificationCenter::PostNotification(nullptr, "OnPushNotificationsChanged");
}
