#pragma once

#include "engine/objects/SceneObject.h"

// Grows and shrinks while it is switched on, all of them in step.
class Pulse : public Component {
 public:
  float rest = 0;  // seconds after each beat: one that may go on for minutes would keep the processor busy

 private:
  void Update() override;
  void Disabled() override;
};
