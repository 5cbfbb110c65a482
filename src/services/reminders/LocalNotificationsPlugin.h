#pragma once

// The device's notifications.
class LocalNotificationsPlugin {
 public:
  static bool IsInitialized() { return false; }
  static bool IsNotificationEnabled() { return false; }
  static bool AllOn() { return false; }  // the player's own switch
  static void EnableNotifications() {}
  static void DisableNotifications() {}
};
