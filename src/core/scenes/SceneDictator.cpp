/*
 * Follows the loading and unloading of scenes, has the title translate each scene's name into a
 * SceneType, and passes that type on to its own listeners.
 */
#include "core/scenes/SceneDictator.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"

namespace {
SceneType TypeOf(const Scene& scene) { return App::Title().GetSceneTypeFromSceneName(scene.name); }

// Other types are loaded without taking over as the active scene; a new type does so only when
// listed here.
bool BecomesActive(SceneType type) {
  switch (type) {
    case SceneType::Lobby:
    case SceneType::Game:
    case SceneType::Leagues:
    case SceneType::Minigame:
    case SceneType::Special:
      return true;
    default:
      return false;
  }
}
}  // namespace

SceneType SceneDictator::GetActiveSceneType() { return App::Title().GetActiveSceneType(); }

// Whoever listens expects to hear of every scene of the run.
void SceneDictator::Created() {
  object->Survive();
  Scenes::loaded.Add(this, &SceneDictator::OnLoaded);
  Scenes::unloaded.Add(this, &SceneDictator::OnUnloaded);
}

void SceneDictator::OnLoaded(Scene& scene, Scenes::Mode) {
  SceneType type = TypeOf(scene);
  // This comes before the listeners run, so they find the new scene already set as active.
  if (BecomesActive(type)) Scenes::SetActive(scene.name);
  onSceneLoaded.Run(type);
}

void SceneDictator::OnUnloaded(Scene& scene) { onSceneUnloaded.Run(TypeOf(scene)); }

REGISTER(SceneDictator, Component);
