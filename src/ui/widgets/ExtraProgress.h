#pragma once

#include "engine/objects/SceneObject.h"

// A bar that is filled from the left.
class ExtraProgress : public Component {
 public:
  float target = 0;  // what fills it; set it first
  float Current() const { return current; }
  void SetCurrent(float value);

  static void Describe(Members<ExtraProgress>& m);

 private:
  // As wide as the full bar; otherwise that is as wide as this object was at first. When it is the parent, the bar
  // follows whatever becomes of its size.
  Ref<SceneObject> sourceTransform;
  float current = 0;
  std::optional<float> ownWidth;
};
