#pragma once

#include "engine/motion/Particles.h"
#include "titles/critterly/pets/Critter.h"

namespace Critterly {
// Where a pet stands on a column, and how it leaves the board. The escape point is where the ground is.
class CRVPetTile : public Component {
 public:
  Ref<Critter> myPet;
  Ref<Particles> particle;
  Ref<SceneObject> shade;  // stays behind

  void DisplayPet(CritterType type);

  // Each ends when the pet is out of sight.
  // It lands and flies home. `before` counts those that came home in the same turn.
  Routine AnimateCapture(Ref<SceneObject> escapePoint, Vec2 target, int before = 0);
  Routine FlyAway(Ref<SceneObject> escapePoint);  // on a balloon
  Routine RunAway(Ref<SceneObject> escapePoint);

  static void Describe(Members<CRVPetTile>& m);

 private:
  Vec3 Escape(const SceneObject& point) const;  // beside this object
  float Fall(Vec3 escape);                      // returns how long it takes
};
}  // namespace Critterly
