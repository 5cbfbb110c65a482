#include "net/NetworkThreadingHandler.h"

#include "engine/app/Application.h"

void NetworkThreadingHandler::Drive(const std::string& name, std::shared_ptr<NetworkRequest> request) {
  SceneObject* host = SceneObject::Create(name);
  host->Survive();
  host->Add<NetworkThreadingHandler>()->Run(std::move(request));
}

// Takes its place at the end, and gives those before it.
std::vector<Ref<NetworkThreadingHandler>> NetworkThreadingHandler::Queue() {
  static std::vector<Ref<NetworkThreadingHandler>> queued;
  if (request->queue.empty()) return {};
  std::erase_if(queued, [](auto& one) { return !one; });
  auto before = queued;
  std::erase_if(before, [this](auto& one) { return one->request->queue != request->queue; });
  queued.push_back(this);
  return before;
}

Routine NetworkThreadingHandler::Run(std::shared_ptr<NetworkRequest> given) {
  request = std::move(given);
  loadedScene = Scenes::Active().name;
  Scenes::loaded.Add(this, &NetworkThreadingHandler::OnSceneLoaded);

  if (auto before = Queue(); !before.empty())
    co_await Until{[before] { return std::ranges::none_of(before, [](auto& one) { return bool(one); }); }};
  float delay = hackThrottle ? 3.f : 0.f;
  if (!Application::IsPaused()) co_await Seconds{delay};  // else no frame may ever follow
  request->Execute();
  co_await Until{[this] { return request->completed; }};
  co_await Seconds{delay};
  object->Destroy();  // at the end of this frame, whatever the callback does
  request->FireCallback();
}

void NetworkThreadingHandler::OnSceneLoaded(Scene& scene, Scenes::Mode) {
  if (request->destroy && scene.name != loadedScene) object->DestroyNow();
}

REGISTER(NetworkThreadingHandler, Component);
