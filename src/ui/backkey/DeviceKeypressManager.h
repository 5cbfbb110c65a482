#pragma once

#include "engine/objects/Component.h"

// The back key acts on what was opened last. Whatever opens adds what the key is to do, and removes that when it
// closes; each press uses up one entry.
class DeviceKeypressManager : public Component {
 public:
  static void AddBackAction(Action backAction);
  static void RemoveBackAction(const Action& backAction);  // the oldest equal one

 private:
  void Update() override;
};
