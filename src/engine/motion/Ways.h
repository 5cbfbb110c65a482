#pragma once

#include <functional>
#include <vector>

#include "engine/motion/Ease.h"
#include "engine/values/Geometry.h"

// Shapes of movement for Tween::Along. Each is a plain description and plans its way when the tween sets out.
using Way = std::function<Vec3(float part)>;

// Hops to a point.
struct JumpWay {
  Vec3 to;
  float power = 1;  // height of a hop
  int jumps = 1;
  bool snapping = false;  // whole units only
  Way operator()(Vec3 from, float seconds) const;
};

// Runs through points at an even speed.
struct PathWay {
  enum class Kind { Straight, Curved };
  std::vector<Vec3> points;
  Kind kind = Kind::Curved;  // a Catmull-Rom curve
  Way operator()(Vec3 from, float seconds) const;
};

// A push that swings back to where it came from.
struct PunchWay {
  Vec3 strength;
  float vibrato = 10;    // swings a second, though at least there and back
  float elasticity = 1;  // how far it swings to the other side: 0 not at all, 1 as far as the push
  static constexpr Ease ease = Ease::Linear;
  Way operator()(Vec3 from, float seconds) const;
};

// Trembles about where it is: across in any direction, and to and fro along the third axis.
struct ShakeWay {
  Vec3 strength;
  float vibrato = 10;     // swings a second
  float randomness = 90;  // degrees by which a swing may miss the side opposite to the last one
  bool snapping = false;  // whole units only
  bool fadeOut = true;
  static constexpr Ease ease = Ease::Linear;
  Way operator()(Vec3 from, float seconds) const;
};
