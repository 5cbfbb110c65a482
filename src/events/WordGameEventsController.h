#pragma once

#include "core/singletons/MonoSingleton.h"

// Tells the live events how the level goes.
class WordGameEventsController : public MonoSingleton<WordGameEventsController> {
 public:
  void OnWordRegionLoaded() {}
  void OnValidWordSubmitted(std::string /*word*/, bool /*isExtra*/) {}
  void OnInvalidWordSubmitted() {}
  void OnGameSceneInit() {}
  void OnLevelComplete(int /*levels*/) {}
  void AppendLevelCompleteProperties(Json& /*properties*/) {}
};
