#pragma once

#include "engine/interface/Shown.h"
#include "engine/objects/Component.h"

// Says something about all that lies below its object at once. Groups within groups add up: the alphas multiply, and
// one switch that is off counts for all below.
class CanvasGroup : public Component {
 public:
  Shown<float> alpha = 1.f;
  Shown<bool> asOne = false;        // fades like a single picture: none of its parts shines through another
  Shown<bool> interactable = true;  // buttons and other controls answer
  Shown<bool> blocksTaps = true;    // false: taps pass through to what lies behind

  static bool IsInteractable(const SceneObject* object);

  static void Describe(Members<CanvasGroup>& m);
};
