#pragma once

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingletonSelfGenerating.h"

// Tells the game which kind of scene has come or gone, and makes a newly loaded main scene the active one.
class SceneDictator : public MonoSingletonSelfGenerating<SceneDictator> {
 public:
  CallbackList<SceneType> onSceneLoaded;
  CallbackList<SceneType> onSceneUnloaded;

  static SceneType GetActiveSceneType();
  static bool IsInGameScene() { return GetActiveSceneType() == SceneType::Game; }

 private:
  void Created() override;
  void OnLoaded(Scene& scene, Scenes::Mode);
  void OnUnloaded(Scene& scene);
};
