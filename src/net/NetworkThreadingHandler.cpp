#include "net/NetworkThreadingHandler.h"

void NetworkThreadingHandler::Drive(const std::string& name, std::shared_ptr<NetworkRequest> request) {
  SceneObject* host = SceneObject::Create(name);
  host->Survive();
  host->Add<NetworkThreadingHandler>()->Run(std::move(request));
}

Routine NetworkThreadingHandler::Run(std::shared_ptr<NetworkRequest> given) {
  request = std::move(given);
  loadedScene = Scenes::Active().name;
  Scenes::loaded.Add(this, &NetworkThreadingHandler::OnSceneLoaded);

  float delay = hackThrottle ? 3.f : 0.f;
  co_await Seconds{delay};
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
