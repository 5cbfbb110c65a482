#pragma once

#include "engine/objects/SceneObject.h"
#include "engine/physics/Physics.h"

// An arrow, its object's place is its tip. It flies, and then either sticks in the wheel or breaks on one that does.
class FlyingArrow : public Component {
 public:
  CallbackList<> broke;

  void Fly(float designUnitsPerSecond);
  void Stick();
  void Harden();       // from now on others break on it
  void Halt(bool on);  // in flight
  bool IsBroken() const { return hit; }

  static void Describe(Members<FlyingArrow>& m);

 private:
  static constexpr const char* stuckTag = "StuckArrow";
  void Touch(Collider& other);

  Ref<Body> body;
  Ref<Collider> normalColl;
  Ref<SceneObject> normalSprite, stuckSprite, brokenSprite;
  bool hit = false;
};
