#pragma once

// Pays players for their e-mail address.
class WGEmailCollectManager {
 public:
  static bool CheckAvailable() { return false; }
};
