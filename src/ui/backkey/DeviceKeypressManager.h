#pragma once

#include "engine/objects/Component.h"

// A stack of actions for the back key: whatever opens pushes one and removes it when it closes. A press runs and
// removes the top one.
class DeviceKeypressManager : public Component {
 public:
  static void AddBackAction(Action backAction);
  static void RemoveBackAction(const Action& backAction);  // the oldest equal one

 private:
  void Update() override;
};
