#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/input/Keys.h"

// Sets up the developers' panel, and does for its pages what takes a while. On everybody else's device it removes
// itself.
class DebugPanelInstantiator : public MonoSingleton<DebugPanelInstantiator> {
 public:
  void StartBloatTheMemory();  // to see what the game does when little is left
  void StartExitApp();         // after a count-down
  static void StartSendingAllNofis();

  static void Describe(Members<DebugPanelInstantiator>& m);

 private:
  void Start() override;
  void LateUpdate() override;
  static void SaveScreenshot();
  Routine BloatTheMemory();
  Routine ExitApp();

  int screenshot = SDLK_F12;  // the key for it
  std::vector<std::unique_ptr<char[]>> wastedMemory;
};
