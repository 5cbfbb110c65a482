/*
 * Adds the pointer's way to the object's position, so the object does not jump to the pointer when
 * it is gripped off its middle.
 */
#include "engine/input/Pointer.h"
#include "engine/interface/Camera.h"
#include "engine/objects/SceneObject.h"

// A handle by which an object is dragged about.
class UIDragObjectSimple : public Component, public DragHandler {
 public:
  void OnDrag(const PointerEvent& event) override {
    if (!dragged || !event.camera) return;
    // Both points go through the camera, which turns a way in pixels into one in the world.
    Vec3 before = event.camera->ScreenToWorld(Vec3(event.position - event.movement));
    Vec3 now = event.camera->ScreenToWorld(Vec3(event.position));
    dragged->transform.SetPosition(dragged->transform.Position() + now - before);
  }
  static void Describe(Members<UIDragObjectSimple>& m) { m.field("transform", &UIDragObjectSimple::dragged); }

 private:
  Ref<SceneObject> dragged;
};
REGISTER(UIDragObjectSimple, Component);
