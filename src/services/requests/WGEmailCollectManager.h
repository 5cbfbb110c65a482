#pragma once

// Pays players for their e-mail address, and decides when to ask for it.
class WGEmailCollectManager {
 public:
  static bool CheckAvailable();
  static void HandleResponded();  // the next time is some weeks away

 private:
  static bool IsAvailable();
  static bool CanCollect();
};
