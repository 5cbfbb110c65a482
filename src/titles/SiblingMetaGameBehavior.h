#pragma once

#include "core/titles/GameBehavior.h"
#include "engine/objects/Scene.h"

// What all siblings of the main title say alike.
class SiblingMetaGameBehavior : public MetaGameBehavior {
 public:
  SceneType GetActiveSceneType() const override { return GetSceneTypeFromSceneName(Scenes::Active().name); }
  bool AdsAllowedByScene() const override { return GetActiveSceneType() == SceneType::Game; }
  void OnClickHome() override { LoadScene(SceneType::Lobby, false); }
};
