#pragma once

// The device's notifications.
class LocalNotificationsPlugin {
 public:
  static bool IsInitialized() { return false; }
  static bool IsNotificationEnabled() { return false; }
};
