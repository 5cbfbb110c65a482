#pragma once

#include "engine/objects/Component.h"

// A stack of actions for the back key: whatever opens pushes one and removes it when it closes. A press runs and
// removes the top one.
class DeviceKeypressManager : public Component {
 public:
  static void AddBackAction(Action backAction);
  static void RemoveBackAction(const Action& backAction);  // the oldest equal one

  // Whether a press is meant for the scene itself. One that comes while a window is open or leaves, or while a scene
  // comes or goes, was meant for that.
  static bool IsSceneAtRest();

 private:
  void Update() override;
};
