#pragma once

#include <string>

// Reminders for players who are away.
class WGGenericNotificationsManager {
 public:
  static void SendLevelAnwserNotification(const std::string& /*answer*/, bool /*atOnce*/) {}
  static void CancelLevelAnswerNotification() {}
  static void SendEngagementNotifications(bool /*atOnce*/) {}
};
