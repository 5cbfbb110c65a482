#include "collections/pets/PetFigure.h"

#include "engine/objects/SceneObject.h"

namespace {
constexpr const char* clip = "Idle";
constexpr float afterHop = 1;  // of its seconds
constexpr Color dark{0.07f, 0.03f, 0.15f, 1};
}  // namespace

void PetFigure::Show(const QLRPet& shown, bool joyful) {
  pet = &shown;
  Figure().Show(shown.info->Figure());
  Figure().color = shown.unlocked ? Color() : dark;
  Live(joyful);
}

void PetFigure::Rest(bool value) {
  if (std::exchange(resting, value) != value) Live(false);
}

void PetFigure::Live(bool joyful) {
  if (!pet) return;
  Figure().Pose(clip);
  if (!pet->IsActive() || resting) return;
  if (joyful) Figure().Play(clip);
  Figure().Queue(clip, true, afterHop);
}

REGISTER(PetFigure, Component);
