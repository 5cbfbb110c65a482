#pragma once

#include "engine/objects/SceneObject.h"

// Sets up the developers' panel. On everybody else's device it removes itself.
class DebugPanelInstantiator : public Component {
  void Start() override { object->Destroy(); }
};
