#pragma once

#include "core/singletons/MonoSingleton.h"

// Counts what the player does towards goals.
class WGChallengeController : public MonoSingleton<WGChallengeController> {
 public:
  static int UnlockLevel() { return 25; }
  void OnAnyHintUsed() {}
  void OnExtraWordFound() {}
  void CheckSceneLoading() {}  // the time to tell of the goals
};
