#pragma once

#include "engine/objects/SceneObject.h"

// An object that was lifted out of its place, and the way back.
struct OverlaidObject {
  Ref<SceneObject> object, parent;
  size_t siblingIndex = 0;

  void Restore() const { Restore(siblingIndex); }
  // Destroys the object when its old parent is gone.
  void Restore(size_t index) const {
    if (!object) return;
    if (!parent) return object->Destroy();
    object->SetParent(parent.get());
    object->SetSiblingIndex(index);
  }
};
