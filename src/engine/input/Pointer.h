#pragma once

#include "engine/objects/Ref.h"
#include "engine/values/Geometry.h"

class Camera;
class SceneObject;

// What a handler is told of the pointer. Screen points count the drawn pixels from the lower left corner.
struct PointerEvent {
  Vec2 position;     // on the screen
  Vec2 movement;     // since the event before, in pixels
  Vec2 pressedAt;    // where the press that is under way began
  Vec2 world;        // the position as the camera sees it
  Camera* camera;    // the one that shows the object
  SceneObject* hit;  // what lies foremost: the object itself or something below it
  bool dragging;     // a drag is under way
  bool clickable;    // a click may still follow
  Vec2 wheel;
};

// Components that want to hear of the pointer derive from these besides Component. An event goes to all components that
// take it on the foremost object below the pointer; when there is none, to those of the nearest object above it.
struct PressHandler {
  virtual void OnPointerDown(const PointerEvent&) {}
  // Wherever the pointer is by then; as soon as another object, such as a list, takes the movement for a drag.
  virtual void OnPointerUp(const PointerEvent&) {}
  virtual ~PressHandler() = default;
};
struct ClickHandler {
  virtual void OnPointerClick(const PointerEvent&) = 0;  // released where it was pressed, without a drag
  virtual ~ClickHandler() = default;
};
struct DragHandler {
  virtual void OnCatch(const PointerEvent&) {}  // a press that may become a drag
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnEndDrag(const PointerEvent&) {}
  virtual ~DragHandler() = default;
};
// These go to every object above the foremost one too.
struct HoverHandler {
  virtual void OnPointerEnter(const PointerEvent&) {}
  virtual void OnPointerExit(const PointerEvent&) {}
  virtual ~HoverHandler() = default;
};
struct WheelHandler {
  virtual void OnWheel(const PointerEvent&) = 0;
  virtual ~WheelHandler() = default;
};

// The mouse or the first finger; a held button counts as a touch.
namespace Pointer {
Vec2 Position();                                     // where it was last
Vec2 WorldPosition(const Camera* camera = nullptr);  // seen through that camera, or the main one
bool IsHeld();
bool WasPressed();  // in this frame
bool WasReleased();
bool IsDragging();

// No click follows the press that is under way.
void CallOffClick();

// How far a press must move to become a drag, at 160 pixels to the inch. Denser screens ask for more pixels.
extern float dragThreshold;
float DragDistance();  // in drawn pixels

// The object that would be clicked at a point, or pressed where nothing takes clicks; none where nobody listens.
SceneObject* TakerAt(Vec2 point);

// For the queue of events.
void BeginFrame();
void Move(Vec2 point);
void Press(Vec2 point);
void Release(Vec2 point);
void Leave();
void Wheel(Vec2 amount);
}  // namespace Pointer
