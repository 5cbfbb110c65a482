/*
 * Queues requests to load or unload scenes and carries them out together later, in RunRequests. A
 * load copies the template of that name into a new scene through Templates::Fill; closing a scene
 * removes its roots through Lifecycle. `scenes` owns the loaded scenes, and `active` is null or
 * points at one of them. The survivors' scene stays outside that list, so no load or unload
 * reaches it.
 */
#include "engine/objects/Scene.h"

#include "engine/log/Log.h"
#include "engine/objects/Lifecycle.h"
#include "engine/objects/Templates.h"

CallbackList<Scene&, Scenes::Mode> Scenes::loaded;
CallbackList<Scene&> Scenes::unloaded;
CallbackList<Scene&> Scenes::activeChanged;

namespace {
struct Request {
  std::string name;
  bool unload = false;
  Scenes::Mode mode = Scenes::Mode::Single;
  std::shared_ptr<SceneOperation> operation = std::make_shared<SceneOperation>();
};
std::vector<Request> requests;
std::vector<std::unique_ptr<Scene>> scenes;
Scene* active = nullptr;
}  // namespace

bool Scenes::Exists(const std::string& name) { return Templates::Load("scenes/" + name) != nullptr; }

std::shared_ptr<SceneOperation> Scenes::Load(std::string name, Mode mode) {
  requests.push_back({std::move(name), false, mode});
  return requests.back().operation;
}

std::shared_ptr<SceneOperation> Scenes::Unload(std::string name) {
  requests.push_back({std::move(name), true});
  return requests.back().operation;
}

Scene& Scenes::Survivors() {
  static Scene* survivors = new Scene("Survivors");  // outlives every static object
  return *survivors;
}

Scene& Scenes::Active() {
  // A scene made on demand sits in `scenes` like the others, so the next single load closes it
  // too.
  if (!active) {
    scenes.push_back(std::make_unique<Scene>(""));
    active = scenes.back().get();
  }
  return *active;
}

Scene* Scenes::Find(std::string_view name) {
  for (auto& scene : scenes)
    if (scene->name == name) return scene.get();
  return nullptr;
}

std::vector<Scene*> Scenes::Loaded() {
  std::vector<Scene*> all;
  for (auto& scene : scenes) all.push_back(scene.get());
  all.push_back(&Survivors());
  return all;
}

bool Scenes::SetActive(std::string_view name) {
  Scene* scene = Find(name);
  if (!scene) return false;
  if (std::exchange(active, scene) != scene) activeChanged.Run(*scene);
  return true;
}

void Scenes::RunRequests() {
  // The loop ends once Remove has taken the last root out of the list. Listeners then get an empty
  // scene, which is freed when the lambda returns.
  auto close = [](std::unique_ptr<Scene> scene) {
    while (!scene->roots.empty()) Lifecycle::Remove(*scene->roots.front());
    unloaded.Run(*scene);
  };
  std::vector<Request> waiting;
  bool allReplaced = false;  // which a page may meet that is just being left
  // Requests made by handlers during this loop land in a fresh queue and wait for the next run.
  for (Request& request : std::exchange(requests, {})) {
    SceneOperation& operation = *request.operation;
    if (!operation.allowActivation) {
      operation.progress = 0.9f;
      waiting.push_back(std::move(request));
      continue;
    }
    SceneObject* content = request.unload ? nullptr : Templates::Load("scenes/" + request.name);
    operation.failed = request.unload ? !Find(request.name) : !content;
    operation.done = true;
    operation.progress = 1;
    if (operation.failed) {
      // When a single load of B is followed by an unload of A in one batch, A is already closed:
      // the unload is marked failed but logs nothing.
      if (request.unload && allReplaced) continue;
      Log::Error("there is no scene \"" + request.name + "\" to " + (request.unload ? "unload" : "load"));
      continue;
    }
    if (request.unload) {
      auto place = std::find_if(scenes.begin(), scenes.end(), [&](auto& s) { return s->name == request.name; });
      auto scene = std::move(*place);
      scenes.erase(place);
      bool wasActive = active == scene.get();
      if (wasActive) active = scenes.empty() ? nullptr : scenes.back().get();
      close(std::move(scene));
      if (wasActive && active) activeChanged.Run(*active);
      continue;
    }
    bool single = request.mode == Mode::Single;
    auto old = single ? std::exchange(scenes, {}) : std::vector<std::unique_ptr<Scene>>();
    scenes.push_back(std::make_unique<Scene>(request.name));
    Scene& scene = *scenes.back();
    // The new scene is active before the old ones close, so objects created while those go down
    // join the new one.
    if (single) active = &scene;
    allReplaced |= single;
    for (auto& gone : old) close(std::move(gone));
    Templates::Fill(scene, *content);
    if (single) activeChanged.Run(scene);
    loaded.Run(scene, request.mode);
  }
  // Held requests go back in front of newer ones and keep their order.
  requests.insert(requests.begin(), std::make_move_iterator(waiting.begin()), std::make_move_iterator(waiting.end()));
}

void Scenes::Clear() {
  for (Scene* scene : Loaded())
    while (!scene->roots.empty()) Lifecycle::Remove(*scene->roots.front());
  scenes.clear();
  // Dropped operations count as done, so code that polls them stops waiting.
  for (Request& dropped : std::exchange(requests, {})) dropped.operation->done = true;
  active = nullptr;
}
