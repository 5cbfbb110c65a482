/*
 * Listens for scenes being loaded and unloaded. When the watched kind is loaded, it notes which
 * objects are active and hides them all; when it is unloaded, each gets its noted state back, so
 * what was hidden before stays hidden.
 */
#include "core/scenes/SceneDictator.h"
#include "engine/objects/SceneObject.h"

// Hides objects while a scene of one kind lies on top.
class ToggleOnAsyncSceneLoad : public Component {
 public:
  static void Describe(Members<ToggleOnAsyncSceneLoad>& m) {
    m.field("objects", &ToggleOnAsyncSceneLoad::objects).field("sceneToWatch", &ToggleOnAsyncSceneLoad::sceneToWatch);
  }

 private:
  void Start() override {
    SceneDictator* scenes = SceneDictator::Instance();
    if (!scenes) return;
    scenes->onSceneLoaded.Add(this, &ToggleOnAsyncSceneLoad::OnSceneLoaded);
    scenes->onSceneUnloaded.Add(this, &ToggleOnAsyncSceneLoad::OnSceneUnloaded);
  }

  void OnSceneLoaded(SceneType type) {
    if (type != sceneToWatch) return;
    wereActive.clear();
    for (auto& one : objects) {
      // A missing object gets an entry too, so that both lists keep the same order.
      wereActive.push_back(one && one->IsActive());
      if (one) one->SetActive(false);
    }
  }

  void OnSceneUnloaded(SceneType type) {
    if (type != sceneToWatch) return;
    // Goes by the notes, so an unloading with no loading before it changes nothing.
    for (size_t i = 0; i < wereActive.size(); i++)
      if (objects[i]) objects[i]->SetActive(wereActive[i]);
  }

  std::vector<Ref<SceneObject>> objects;
  SceneType sceneToWatch = SceneType::Bootstrap;
  std::vector<bool> wereActive;
};
REGISTER(ToggleOnAsyncSceneLoad, Component);
