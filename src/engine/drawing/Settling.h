#pragma once

#include <cstdint>
#include <unordered_map>

// Tells a size that stays from one that passes by. Making pictures and signs ready for a size takes longer than drawing
// them, so that within an animation a near size is stretched instead, and the exact one follows when all is at rest.
class Settling {
 public:
  // True for a thing never seen before, and for one that had this size when it was drawn last.
  bool Holds(uint64_t thing, uint64_t size);
  void NextFrame();

  // One of a few scales, at most a tenth below this one: a window that swings past its size keeps its picture.
  static float Step(float scale);

 private:
  // Many of a kind may ask in the same frame; all get the same answer.
  struct Sight {
    int frame = -1, before = -1;  // when it was drawn, and when before that
    bool holds = false;
  };
  std::unordered_map<uint64_t, Sight> seen;  // things, and things in a size
  int frame = 1;
};
