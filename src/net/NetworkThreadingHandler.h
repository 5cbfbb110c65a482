#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "engine/objects/Scene.h"

// Something that is fetched in the background and handed over on the main thread.
class NetworkRequest {
 public:
  virtual ~NetworkRequest() = default;  // abandons what is under way
  virtual void Execute() = 0;           // begins to fetch; `completed` tells when that is over
  virtual void FireCallback() = 0;      // hands over what has come

  bool completed = false;
  bool destroy = false;  // belongs to its scene: another one abandons it, and nobody is called
  std::string queue;     // it waits for those before it in there; without a name for none
};

// Drives one request from its start to its callback, and goes.
class NetworkThreadingHandler : public Component {
 public:
  static void Drive(const std::string& name, std::shared_ptr<NetworkRequest> request);

  static inline bool hackThrottle = false;  // plays a slow network, for the debug panel

 private:
  Routine Run(std::shared_ptr<NetworkRequest> given);
  std::vector<Ref<NetworkThreadingHandler>> Queue();
  void OnSceneLoaded(Scene& scene, Scenes::Mode);

  std::shared_ptr<NetworkRequest> request;
  std::string loadedScene;
};
