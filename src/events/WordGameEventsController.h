#pragma once

#include "core/singletons/MonoSingleton.h"
#include "levels/GameLevel.h"

// Tells the live events how the level goes.
class WordGameEventsController : public MonoSingleton<WordGameEventsController> {
 public:
  std::optional<GameLevel> CheckEventForGameLevel(const GameLevel&) { return {}; }  // a level to play in its place
  void OnWordRegionLoaded() {}
  void OnValidWordSubmitted(std::string /*word*/, bool /*isExtra*/) {}
  void OnInvalidWordSubmitted() {}
  void OnGameSceneInit() {}
  void OnLevelComplete(int /*levels*/) {}
  void AppendLevelCompleteProperties(Json& /*properties*/) {}
};
