#pragma once

// Asks whether the game may send notifications.
class WGNotificationPromptManager {
 public:
  static bool ShouldShowNotif() { return false; }
};
