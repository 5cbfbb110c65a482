#include "minigames/arrowwheel/FlyingArrow.h"

void FlyingArrow::Fly(float designUnitsPerSecond) {
  normalColl->touched.Add(this, &FlyingArrow::Touch);
  body->velocity = {0, designUnitsPerSecond * transform().WorldScale().y};
}

void FlyingArrow::Touch(Collider& other) {
  if (hit || other.object->tag != stuckTag) return;
  hit = true;
  body->velocity = {};
  body->gravity = 3;
  normalColl->SetEnabled(false);
  normalSprite->SetActive(false);
  brokenSprite->SetActive(true);
  broke.Run();
}

void FlyingArrow::Stick() {
  normalColl->touched.Clear();
  normalColl->SetEnabled(false);
  SceneObject::Destroy(body.get());
  normalSprite->SetActive(false);
  stuckSprite->SetActive(true);
}

void FlyingArrow::Harden() {
  normalColl->object->tag = stuckTag;
  normalColl->SetEnabled(true);
}

void FlyingArrow::Halt(bool on) {
  if (body) body->SetEnabled(!on);
}

void FlyingArrow::Describe(Members<FlyingArrow>& m) {
  using F = FlyingArrow;
  m.field("body", &F::body)
      .field("normalColl", &F::normalColl)
      .field("normalSprite", &F::normalSprite)
      .field("stuckSprite", &F::stuckSprite)
      .field("brokenSprite", &F::brokenSprite);
}
REGISTER(FlyingArrow, Component);
