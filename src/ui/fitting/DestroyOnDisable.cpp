#include "engine/objects/SceneObject.h"

// Its object goes as soon as it is switched off.
class DestroyOnDisable : public Component {
  void Disabled() override { object->Destroy(); }
};
REGISTER(DestroyOnDisable, Component);
