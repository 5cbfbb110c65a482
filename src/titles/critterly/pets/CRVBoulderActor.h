#pragma once

#include "engine/interface/Image.h"
#include "engine/motion/Particles.h"

namespace Critterly {
// A boulder that rolls along the ground, from beyond the left edge of the columns to beyond the right one.
class CRVBoulderActor : public Component {
 public:
  Ref<SceneObject> boulderRoot;
  Ref<Image> boulderImage;
  Ref<Particles> boulderEfx;
  float animationDuration = 1.5f;

  // Each of the lowest tiles is told as the boulder reaches it.
  void ExecuteAction(const std::vector<SceneObject*>& lowestTiles, const SceneObject& columnParent,
                     Callback<SceneObject*> onTile, Action onDone);

  static void Describe(Members<CRVBoulderActor>& m);
};

// Flutters over the board.
class CRVButterfly : public Component {};
}  // namespace Critterly
