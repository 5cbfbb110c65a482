#pragma once

#include "engine/controls/Selectable.h"

// A value between two others, shown as a bar that fills from the left and, if it has one, by a handle. By itself it
// only shows progress; with a SliderGrip the player can move it.
class Slider : public Component {
 public:
  CallbackList<float> changed;  // whoever has changed it
  float lowest = 0, highest = 1;
  bool whole = false;             // whole numbers only
  Ref<SceneObject> fill, handle;  // both are moved by their anchors

  float Value() const { return value; }
  void SetValue(float value);
  float Part() const;  // 0 to 1
  void SetPart(float part) { SetValue(Lerp(lowest, highest, part)); }

  static void Describe(Members<Slider>& m);

 protected:
  void Enabled() override { Show(); }

 private:
  void Show();
  float value = 0;
};

// Where the player takes hold of a slider: the slider's own object or one around it.
class SliderGrip : public Selectable, public DragHandler {
 public:
  Ref<Slider> slider;  // when left out the one beside it

  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;

  static void Describe(Members<SliderGrip>& m);
};
