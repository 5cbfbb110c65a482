#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/motion/Ways.h"
#include "engine/objects/SceneObject.h"

// What the tweens below move: an object, named by itself or by any of its components.
class Movable {
 public:
  Movable(SceneObject* object) : object(object) {}
  Movable(const Component* component) : object(component ? component->object : nullptr) {}
  template <class T>
  Movable(const Ref<T>& target) : Movable(target.get()) {}
  SceneObject* object;
};

// Ready-made tweens of an object's place. A missing object gives a tween that has already ended, and a line in the log.
Tween MoveTo(Movable target, Vec3 to, float seconds);  // in the world
Tween LocalMoveTo(Movable target, Vec3 to, float seconds);
Tween AnchoredMoveTo(Movable target, Vec2 to, float seconds);
Tween ScaleTo(Movable target, Vec3 to, float seconds);
Tween ScaleTo(Movable target, float to, float seconds);
Tween SizeTo(Movable target, Vec2 to, float seconds);
Tween RotateTo(Movable target, float degrees, float seconds);  // the shorter way round
Tween RotateBy(Movable target, float degrees, float seconds);  // any number of turns

// For example ShakePosition(lock, 0.4f, {.strength = {10, 10}, .vibrato = 30}). Paths lead through world points, all
// others through local ones.
Tween PathTo(Movable target, float seconds, PathWay path);
Tween JumpTo(Movable target, float seconds, JumpWay jump);
Tween PunchScale(Movable target, float seconds, PunchWay punch);
Tween ShakePosition(Movable target, float seconds, ShakeWay shake);
Tween ShakeRotation(Movable target, float seconds, ShakeWay shake);  // about the third axis
Tween ShakeScale(Movable target, float seconds, ShakeWay shake);
