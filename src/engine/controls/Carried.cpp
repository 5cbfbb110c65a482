/*
 * Gives a held object a canvas of its own for as long as it is lifted and moves it to the pointer
 * each frame.
 */
#include "engine/controls/Carried.h"

#include "engine/input/Pointer.h"

// Without a TapReceiver a canvas takes no taps.
void Carried::Lift() {
  if (lift) return;
  lift = object->Add<Canvas>();
  lift->layer = "Immediate";
  lift->order = 100;
  Follow();
}

void Carried::Drop() {
  if (lift) SceneObject::Destroy(lift.get());
  lift = nullptr;
}

void Carried::Follow() {
  if (!lift) return;
  Vec2 pointer = Pointer::WorldPosition(Canvas::CameraOf(object));
  // Only x and y follow; the object keeps its depth.
  transform().SetPosition({pointer.x + offset.x, pointer.y + offset.y, transform().Position().z});
}

void Carried::Update() { Follow(); }

void Carried::Describe(Members<Carried>& m) { m.field("offset", &Carried::offset); }
REGISTER(Carried, Component);
