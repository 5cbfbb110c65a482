#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/motion/Tween.h"
#include "engine/objects/SceneObject.h"

namespace Critterly {
// Whatever stands in a column, a letter or a pet: it falls to its place.
class CRVGameTile : public Component {
 public:
  float fallSpeed = 2000;  // a second

  float FallToPosition(float height, bool initial);  // how long it takes
  float FallAnimationDuration() const { return falling.IsActive() ? fallDuration : 0; }
  void Rest(float height);  // there at once
  void Stop() { falling.Kill(); }
  void SetDimension(Vec2 size);

  static void Describe(Members<CRVGameTile>& m);

 private:
  Tween falling;
  float fallDuration = 0;
  bool initialised = false;
};
}  // namespace Critterly
