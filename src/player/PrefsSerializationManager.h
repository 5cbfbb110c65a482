#pragma once

#include "core/singletons/MonoSingleton.h"

// Whoever has changed stored values asks here for them to be kept. However many ask, one frame writes once.
class PrefsSerializationManager : public MonoSingleton<PrefsSerializationManager> {
 public:
  static bool SavePrefs();  // true when it is done already: before there are frames to wait for
};
