/*
 * Plays the ways a pet leaves its column, as routines that start a move and then wait as long as
 * it lasts. Two of them begin with Fall, which only starts the drop and returns its seconds, so
 * the caller has to wait before the landing. Falling, flying and running times are distances in
 * the parent's coordinates, divided by the pet's speeds.
 */
#include "titles/critterly/pets/CRVPetTile.h"

#include "audio/WGSoundController.h"
#include "engine/motion/Moves.h"

namespace Critterly {
void CRVPetTile::DisplayPet(CritterType type) { myPet->Show(type); }

Vec3 CRVPetTile::Escape(const SceneObject& point) const {
  const Vec2 at = point.transform.ToWorld({});
  return object->Parent() ? Vec3(object->Parent()->transform.ToLocal(at)) : Vec3(at);
}

float CRVPetTile::Fall(Vec3 escape) {
  Vec3 to = transform().LocalPosition();
  // At the default 1400 a second, a drop of 700 takes half a second.
  const float seconds = std::abs(to.y - escape.y) / myPet->fallSpeed;
  to.y = escape.y;
  shade->SetActive(false);
  myPet->AnimateFall();
  LocalMoveTo(object, to, seconds).Ease(Ease::SineIn);
  return seconds;
}

Routine CRVPetTile::AnimateCapture(Ref<SceneObject> escapePoint, Vec2 target, int before) {
  co_await Seconds(Fall(Escape(*escapePoint)));
  myPet->AnimateSquash();
  WGSoundController::Play("PetLands");
  co_await Seconds(myPet->LandingDelay());
  particle->Play();
  ScaleTo(myPet, 0.f, 0.35f).Ease(Ease::QuadIn);
  MoveTo(object, Vec3(target), 0.35f);
  co_await Seconds(0.35f);
  WGSoundController::Play("PetHome", std::min(before, 3));
  transform().SetLocalScale(0);
}

Routine CRVPetTile::FlyAway(Ref<SceneObject> escapePoint) {
  Vec3 to = transform().LocalPosition();
  // It rises to 1600 above the ground at half the falling speed: from 500 above the ground that is
  // 1100 / 700, about 1.6 seconds.
  const float top = Escape(*escapePoint).y + 1600, seconds = std::abs(top - to.y) / (myPet->fallSpeed / 2);
  to.y = top;
  shade->SetActive(false);
  myPet->AnimateCarried();
  WGSoundController::Play("PetAway");
  LocalMoveTo(object, to, seconds).Ease(Ease::QuadIn);
  co_await Seconds(seconds);
  co_await NextFrame();
}

Routine CRVPetTile::RunAway(Ref<SceneObject> escapePoint) {
  const Vec3 escape = Escape(*escapePoint);
  co_await Seconds(Fall(escape));
  myPet->AnimateSquash();
  co_await Seconds(myPet->LandingDelay());
  // Fall has already brought it to the ground's height, so only the sideways distance counts.
  const float seconds = std::abs(escape.x - transform().LocalPosition().x) / myPet->runSpeed;
  myPet->AnimateRun();
  LocalMoveTo(object, escape, seconds).Ease(Ease::Linear);
  co_await Seconds(seconds);
  co_await NextFrame();
}

void CRVPetTile::Describe(Members<CRVPetTile>& m) {
  m.field("myPet", &CRVPetTile::myPet).field("particle", &CRVPetTile::particle);
  m.field("shade", &CRVPetTile::shade);
}
REGISTER(CRVPetTile, Component);
}  // namespace Critterly
