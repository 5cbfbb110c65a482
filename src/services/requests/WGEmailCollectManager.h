#pragma once

#include "player/Synced.h"

// Pays players for their e-mail address, and decides when to ask for it.
class WGEmailCollectManager {
 public:
  static bool CheckAvailable();
  static void HandleResponded();                    // the next time is some weeks away
  static inline const Synced paid{"email_reward"};  // 1 once the account has had it

 private:
  static bool IsAvailable();
  static bool CanCollect();
};
