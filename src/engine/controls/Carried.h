#pragma once

#include "engine/interface/Canvas.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/Stage.h"
#include "engine/objects/SceneObject.h"

// What a player holds in the hand, such as a card or a piece. From Lift to Drop its object lies above all others, cut
// off by no list, lets the pointer through to what lies below, and follows it. A drag handler beside it decides when
// that is:
//
//   void OnBeginDrag(const PointerEvent&) override { hand->Lift(); }
//   void OnDrag(const PointerEvent&) override { hand->Follow(); Glow(TargetsAt<Slot>(transform().Position())); }
//   void OnEndDrag(const PointerEvent&) override { hand->Drop(); }
class Carried : public Component {
 public:
  Vec2 offset;  // from the pointer to the object, in world units: above a finger it can be seen

  void Lift();
  void Drop();    // it stays where it is
  void Follow();  // each frame does so; whoever looks below the object between two frames asks for it first
  bool IsLifted() const { return lift.get(); }

  static void Describe(Members<Carried>& m);

 protected:
  void Update() override;
  void Disabled() override { Drop(); }

 private:
  Ref<Canvas> lift;
};

// All components of a kind that lie at a point of the world, front first, however much of something else lies between
// them. Without a camera it is the main one.
template <class Target>
std::vector<Target*> TargetsAt(Vec3 world, const Camera* camera = nullptr) {
  std::vector<Target*> targets;
  if (!camera) camera = Camera::Main();
  if (!camera) return targets;
  for (const Stage::Hit& hit : Stage::HitsAt(camera->WorldToScreen(world).xy()))
    if (Target* target = hit.graphic->object->GetAbove<Target>(); target && !std::ranges::count(targets, target))
      targets.push_back(target);
  return targets;
}
