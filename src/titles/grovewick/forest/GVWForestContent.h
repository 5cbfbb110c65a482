#pragma once

#include <deque>

#include "engine/interface/Image.h"
#include "engine/motion/Tween.h"
#include "engine/objects/SceneObject.h"

namespace Grovewick {
// The picture of a forest, which fills up with trees and what else belongs there. All stands in a drawing of
// 1080 x 1480 that is as wide as the screen.
class GVWForestContent : public Component {
 public:
  void Show(int forestID, int growth);  // as it is
  // Lets it grow up to this stage, one thing after the other, and then runs the call. Seeds fly from `hand` at once.
  void GrowTo(int growth, SceneObject& hand, Action whenGrown = {});
  bool IsGrowing() const { return growing && growing->IsRunning(); }

  static void Describe(Members<GVWForestContent>& m);

 private:
  struct Standing {
    Ref<SceneObject> object;
    Vec2 foot;
    float size;
  };

  void SizeChanged() override;
  Standing Place(const Json& thing, const Json& objects);
  size_t Grown(const std::vector<Standing>& all, int stage) const;
  void Throw(const Standing& tree, SceneObject& hand);
  Routine Grow();
  Routine Plant(size_t number, bool alone);
  Routine Reveal(Standing thing);

  Ref<SceneObject> stage, spade, seed;
  Ref<Image> sky, ground, dark;
  std::vector<Standing> trees, things;
  int stages = 1, shown = 0, wanted = 0;
  std::optional<Routine> growing;
  Action whenGrown;
};
}  // namespace Grovewick
