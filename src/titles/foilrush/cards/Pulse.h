#pragma once

#include "engine/objects/SceneObject.h"

// Grows and shrinks while it is switched on, all of them in step.
class Pulse : public Component {
  void Update() override;
  void Disabled() override;
};
