/*
 * Tells whether controls at an object may answer, climbing through its parents until an enabled
 * group forbids it.
 */
#include "engine/interface/CanvasGroup.h"

#include "engine/objects/SceneObject.h"

bool CanvasGroup::IsInteractable(const SceneObject* object) {
  for (; object; object = object->Parent()) {
    CanvasGroup* group = object->Get<CanvasGroup>();
    // A disabled group is passed over, and the groups above it still count.
    if (group && group->IsEnabled() && !group->interactable) return false;
  }
  return true;
}

void CanvasGroup::Describe(Members<CanvasGroup>& m) {
  m.field("alpha", &CanvasGroup::alpha)
      .field("asOne", &CanvasGroup::asOne)
      .field("interactable", &CanvasGroup::interactable)
      .field("blocksTaps", &CanvasGroup::blocksTaps);
}
REGISTER(CanvasGroup, Component);
