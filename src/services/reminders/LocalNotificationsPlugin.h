#pragma once

#include <string>

#include "engine/values/DateTime.h"

enum class NotificationType { NEW_LIBRARY_BOOKS = 20 };

// The device's notifications.
class LocalNotificationsPlugin {
 public:
  static bool IsInitialized() { return false; }
  static bool IsNotificationEnabled() { return false; }
  static bool AllOn() { return false; }  // the player's own switch
  static void EnableNotifications() {}
  static void DisableNotifications() {}

  static void PostNotification(NotificationType, const DateTime& /*when*/, const std::string& /*message*/) {}
  static void KillNotification(NotificationType) {}  // one that still waits
};
