#pragma once

#include <cstdint>
#include <unordered_map>

// Tells a size that stays from one that passes by. Making pictures and signs ready for a size takes longer than drawing
// them, so that within an animation a near size is stretched instead, and the exact one follows when all is at rest.
class Settling {
 public:
  // True for a thing never seen before, and for one that had this size in the frame before too.
  bool Holds(uint64_t thing, uint64_t size);
  void NextFrame();

  // The next of a few scales that is not below this one.
  static float Step(float scale);

 private:
  std::unordered_map<uint64_t, int> seen;  // things, and things in a size: the frame that last asked for them
  int frame = 1;
};
