#pragma once

#include <string>

// The way to the help desk. Whoever writes to it need not explain who they are and how far they have come.
class HelpshiftPlugin {
 public:
  static void Init();         // before that nothing opens
  static void ShowSupport();  // to write to the staff
  static void ShowFAQs();
  static void UpdateMetadata();     // the player has gone on meanwhile
  static bool UpdateDeviceToken();  // once the phone has one
  static void HandleRemoteNotification(const std::string& payload);

 private:
  static inline bool initialized = false;
};
