#pragma once

#include "engine/motion/Skeleton.h"
#include "titles/critterly/pets/PetCatalogue.h"

namespace Critterly {
// A living pet: it breathes and blinks, falls with its ears up, lands flat, or runs.
class Critter : public Component {
 public:
  float runSpeed = 900, fallSpeed = 1400;  // a second

  void Show(CritterType type);
  CritterType Type() const { return type; }

  void AnimateIdle();
  void AnimateFall();
  void AnimateCarried();  // off by a balloon, looking down at what it leaves behind
  void AnimateSquash();
  void AnimateRun(bool loop = true);
  float LandingDelay();  // how long it takes to land

  static void Describe(Members<Critter>& m);

 private:
  void Created() override;
  void Enabled() override;
  Skeleton& Figure() { return *object->Get<Skeleton>(); }

  CritterType type = CritterType::None;
};
}  // namespace Critterly
