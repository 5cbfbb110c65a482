#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/objects/Scene.h"
#include "engine/values/Json.h"

// Tells the studio of errors in the game, a few in each run, and remembers that there were some.
class ErrorReporter : public MonoSingleton<ErrorReporter> {
 public:
  static void Describe(Members<ErrorReporter>& m);

 private:
  struct Fault {
    std::string text, stack;
  };

  void Enabled() override;
  void Disabled() override;
  void Update() override;
  void Report(const Fault& fault);
  void OnSceneLoaded(Scene& scene, Scenes::Mode);
  void OnApplicationPause() { hasResumed = true; }
  void OnReply() { log = Json::Array(); }

  int maxSent = 5;
  bool enableMockErrors = false;  // for developers who want to see what arrives

  int hook = 0;
  std::vector<Fault> heard;  // since the last frame
  Json log = Json::Array();  // what the server has not answered yet
  int timesSent = 0;
  bool hasResumed = false;
  std::string scene;
  double sceneLoadedAt = 0;  // in running time
};
