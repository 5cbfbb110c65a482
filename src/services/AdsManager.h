#pragma once

// The rules for adverts.
class AdsManager {
 public:
  static bool RewardVideoCapReached() { return true; }
};
