#pragma once

// A gift of coins for players who go on playing up to a certain level. Before that they are reminded of it.
class MysteryGiftManager {
 public:
  static void OnSceneChange();  // the time to show a gift that waits
  static int Collect();         // so many coins
};
