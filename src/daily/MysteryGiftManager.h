#pragma once

// A gift that waits for players who go on playing.
class MysteryGiftManager {
 public:
  static void OnGameSceneBegan() {}
  static void OnPlayerLevelUp() {}
  static void OnSceneChange() {}  // the time to show a gift that waits
};
