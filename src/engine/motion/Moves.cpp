#include "engine/motion/Moves.h"

namespace {
template <class T, class Passed, class End>
Tween Change(Movable target, T (Transform::*get)() const, void (Transform::*set)(Passed), End to, float seconds) {
  if (!target.object) return Tween::Ended();
  Transform* transform = &target.object->transform;
  return Tween::To(
      target.object, [=] { return (transform->*get)(); }, [=](T value) { (transform->*set)(value); }, to, seconds);
}

template <class Plan>
Tween Follow(Movable target, Vec3 (Transform::*get)() const, void (Transform::*set)(Vec3), Plan way, float seconds) {
  if (!target.object) return Tween::Ended();
  Transform* transform = &target.object->transform;
  return Tween::Along(
      target.object, [=] { return (transform->*get)(); }, [=](Vec3 value) { (transform->*set)(value); }, way, seconds);
}
}  // namespace

Tween MoveTo(Movable target, Vec3 to, float seconds) {
  return Change(target, &Transform::Position, &Transform::SetPosition, to, seconds);
}

Tween LocalMoveTo(Movable target, Vec3 to, float seconds) {
  return Change(target, &Transform::LocalPosition, &Transform::SetLocalPosition, to, seconds);
}

Tween AnchoredMoveTo(Movable target, Vec2 to, float seconds) {
  return Change(target, &Transform::AnchoredPosition, &Transform::SetAnchoredPosition, to, seconds);
}

Tween ScaleTo(Movable target, Vec3 to, float seconds) {
  return Change<Vec3, Vec3>(target, &Transform::LocalScale, &Transform::SetLocalScale, to, seconds);
}

Tween ScaleTo(Movable target, float to, float seconds) { return ScaleTo(target, Vec3(to, to, to), seconds); }

Tween SizeTo(Movable target, Vec2 to, float seconds) {
  return Change(target, &Transform::Size, &Transform::SetSize, to, seconds);
}

Tween RotateTo(Movable target, float degrees, float seconds) {
  if (!target.object) return Tween::Ended();
  Transform* transform = &target.object->transform;
  // The same direction as now, but counted from the end's side, so that the last value is the one asked for.
  auto from = [=] { return degrees + std::remainder(transform->LocalRotation() - degrees, 360.f); };
  return Tween::To(
      target.object, from, [=](float value) { transform->SetLocalRotation(value); }, degrees, seconds);
}

Tween RotateBy(Movable target, float degrees, float seconds) {
  auto turned = [=](float from) { return from + degrees; };
  return Change(target, &Transform::LocalRotation, &Transform::SetLocalRotation, turned, seconds);
}

Tween PathTo(Movable target, float seconds, PathWay path) {
  return Follow(target, &Transform::Position, &Transform::SetPosition, std::move(path), seconds);
}

Tween JumpTo(Movable target, float seconds, JumpWay jump) {
  return Follow(target, &Transform::LocalPosition, &Transform::SetLocalPosition, jump, seconds);
}

Tween PunchScale(Movable target, float seconds, PunchWay punch) {
  return Follow(target, &Transform::LocalScale, &Transform::SetLocalScale, punch, seconds);
}

Tween ShakePosition(Movable target, float seconds, ShakeWay shake) {
  return Follow(target, &Transform::LocalPosition, &Transform::SetLocalPosition, shake, seconds);
}

Tween ShakeScale(Movable target, float seconds, ShakeWay shake) {
  return Follow(target, &Transform::LocalScale, &Transform::SetLocalScale, shake, seconds);
}

Tween ShakeRotation(Movable target, float seconds, ShakeWay shake) {
  if (!target.object) return Tween::Ended();
  Transform* transform = &target.object->transform;
  return Tween::Along(
      target.object, [=] { return Vec3(0, 0, transform->LocalRotation()); },
      [=](Vec3 value) { transform->SetLocalRotation(value.z); }, shake, seconds);
}
