#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"

// Loads the level data as soon as it exists.
class QLDataParser : public MonoSingletonSelfGenerating<QLDataParser> {
 public:
  static bool HasInitialized() { return true; }
  static inline CallbackList<> onQLDataParseInit;
  void SaveLevelsFromChaptersDict(const Json& /*chapters*/, const std::string& /*language*/) {}
};
