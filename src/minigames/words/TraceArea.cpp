#include "minigames/words/TraceArea.h"

#include "engine/objects/SceneObject.h"

void TraceArea::OnPointerDown(const PointerEvent& event) {
  camera = event.camera;
  last = transform().ToLocal(event.world);
  pressed(last);
  touched(last);
}

void TraceArea::OnPointerUp(const PointerEvent& event) {
  if (!IsHeld()) return;
  FollowTo(event.world);
  LetGo();
  released();
}

void TraceArea::Update() {
  if (IsHeld()) FollowTo(Pointer::WorldPosition(camera));
}

void TraceArea::FollowTo(Vec2 world) {
  Vec2 to = transform().ToLocal(world), from = last;
  last = to;
  int steps = static_cast<int>(std::ceil((to - from).Length() / step));
  for (int i = 1; i <= steps && IsHeld(); i++)
    touched(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
}

REGISTER(TraceArea, Component);
