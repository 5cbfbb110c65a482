#include "engine/interface/layouts/Layout.h"
#include "engine/objects/SceneObject.h"

// Hangs from its upper edge, and gets smaller where it would reach into the lowest part of its parent.
class ShrinkToRoom : public Layout {
 public:
  float keepsFree = 0;                  // this part of the parent's height
  std::vector<Ref<SceneObject>> below;  // what hangs below it, while it is there

  static void Describe(Members<ShrinkToRoom>& m) {
    m.field("keepsFree", &ShrinkToRoom::keepsFree).field("below", &ShrinkToRoom::below);
  }

 private:
  void Arrange(Axis axis) override {
    if (axis == Axis::X || !object->Parent()) return;
    float height = -transform().Rectangle().y;
    for (auto& hanging : below)
      if (hanging && hanging->IsActiveInHierarchy())
        height = std::max(height, -transform().ToLocal(hanging->transform.WorldBounds().Min()).y);
    Rect parent = object->Parent()->transform.Rectangle();
    float room = transform().LocalPosition().y - parent.y - parent.height * keepsFree;
    transform().SetLocalScale(height > room ? room / height : 1);
  }
};
REGISTER(ShrinkToRoom, Layout);
