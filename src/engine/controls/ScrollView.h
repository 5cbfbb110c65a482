#pragma once

#include "engine/input/Pointer.h"
#include "engine/objects/SceneObject.h"

// A window onto something larger, moved by the finger or the wheel. It glides on when let go, and beyond an end it
// gives way a little and comes back. A Mask beside it hides what lies outside.
class ScrollView : public Component, public DragHandler, public WheelHandler {
 public:
  CallbackList<Vec2> changed;  // the position, however it has changed
  Ref<SceneObject> content;    // directly below this object; when left out its first child
  bool vertical = true, horizontal = false;
  bool elastic = true;
  float wheelStep = 120;  // design units a notch

  // From 0 to 1: 1 is the top, and to the right.
  Vec2 Position() const;
  void SetPosition(Vec2 position);
  void ScrollToTop() { SetPosition({0, 1}); }
  void ScrollToBottom() { SetPosition({0, 0}); }

  // Where a part of the content stands so far below the upper edge, or as near to that as it gets.
  Vec2 PositionOf(const SceneObject& part, float fromTop) const;

  SceneObject* Content() const;
  // In this object's own coordinates.
  Rect ContentRectangle() const;

  void OnCatch(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  void OnWheel(const PointerEvent& event) override;

  static void Describe(Members<ScrollView>& m);

 protected:
  void Start() override;
  void LateUpdate() override;
  void Disabled() override;

 private:
  Vec2 Beyond() const;  // how far the content is from where it may rest
  void Move(Vec2 by);
  void Stop();
  void Measure();
  void Glide();
  void Report();

  bool held = false, gliding = false;
  Vec2 grip;  // of the pointer on the content
  Vec2 speed, before, reported;
  unsigned seenChanges = 0;
};
