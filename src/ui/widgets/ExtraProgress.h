#pragma once

#include "engine/objects/SceneObject.h"

// A bar that is filled from the left. One that fills its parent at first follows whatever becomes of the parent's size.
class ExtraProgress : public Component {
 public:
  float target = 0;  // what fills it; set it first
  float Current() const { return current; }
  void SetCurrent(float value);

  static void Describe(Members<ExtraProgress>& m);

 private:
  void Measure();

  Ref<SceneObject> sourceTransform;  // as wide as the full bar; otherwise that is as wide as this object was at first
  float current = 0;
  std::optional<float> fullWidth;  // none: the parent's
  bool measured = false;
};
