#pragma once

#include "engine/objects/Callback.h"

// Leads through a level.
class MainController {
 public:
  static MainController* Instance() { return nullptr; }
  int hintsUsed = 0;
  CallbackList<> onLevelComplete;
  void OnLevelClearClosed() {}
  void OnChapterClearClosed() {}
  void OnCategoryPackCompletedClosed() {}
};
