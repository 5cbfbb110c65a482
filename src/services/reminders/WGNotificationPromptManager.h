#pragma once

#include "engine/storage/Stored.h"
#include "engine/values/DateTime.h"

// Remembers how often the player was asked whether the game may send reminders. Nobody is asked by itself: they are on
// until the player switches them off.
class WGNotificationPromptManager {
 public:
  static bool ShouldShowNotif() { return false; }
  static void SetPromptSeen();

  static DateTime NotifyAtDate();  // when it would be time to ask again
  static constexpr Stored<int, EncryptedStore> numTimesSeen{"notifPromptAppearances"};
};
