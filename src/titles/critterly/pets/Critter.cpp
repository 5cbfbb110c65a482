/*
 * Turns a pet's states into animations of its Skeleton. Show picks the figure and starts it
 * idling; the other Animate methods then change what is played, and LandingDelay tells callers how
 * long to wait after AnimateSquash.
 */
#include "titles/critterly/pets/Critter.h"

#include "engine/objects/SceneObject.h"
#include "engine/values/Random.h"

namespace Critterly {
constexpr float armsUp = 0.15f;  // from where a fall repeats

void Critter::Show(CritterType shown) {
  type = shown;
  Figure().Show(PetCatalogue::Of(type).Figure());
  AnimateIdle();
}

// Each begins elsewhere, so that a row of pets doesn't move as one.
void Critter::AnimateIdle() {
  // Enabled comes here even when no pet has been set, so the type is checked too.
  if (!IsPet(type) || !IsActiveAndEnabled()) return;
  Figure().Clear();
  // With an Idle of 2 seconds and a fraction of 0.25, the first round starts at 0.5; full rounds
  // follow.
  Figure().Queue("Idle", false, Random::Shared().Fraction() * Figure().Seconds("Idle"));
  Figure().Queue("Idle", true);
}

void Critter::AnimateFall() {
  Figure().Play("Fall");
  Figure().Queue("Fall", true, armsUp);
}

void Critter::AnimateCarried() { Figure().Play("Carried", true); }
void Critter::AnimateSquash() { Figure().Play("Squash"); }
void Critter::AnimateRun(bool loop) { Figure().Play("Run", loop); }
float Critter::LandingDelay() { return Figure().Seconds("Squash"); }

void Critter::Created() {
  if (IsPet(type)) Show(type);
}

void Critter::Enabled() { AnimateIdle(); }

void Critter::Describe(Members<Critter>& m) {
  m.field("type", &Critter::type);
  m.field("runSpeed", &Critter::runSpeed).field("fallSpeed", &Critter::fallSpeed);
}
REGISTER(Critter, Component);
}  // namespace Critterly
