#include "engine/drawing/Settling.h"

#include "engine/drawing/Hash.h"

bool Settling::Holds(uint64_t thing, uint64_t size) {
  auto draw = [&](Sight& sight) {
    if (sight.frame != frame) sight.before = std::exchange(sight.frame, frame);
  };
  Sight &any = seen[thing], &same = seen[Hash(thing, size)];
  bool first = same.frame != frame;
  draw(any);
  draw(same);
  if (first) same.holds = same.before == any.before;
  return same.holds;
}

void Settling::NextFrame() {
  frame++;
  if (frame % 256 == 0) std::erase_if(seen, [&](auto& entry) { return entry.second.frame < frame - 256; });
}

float Settling::Step(float scale) { return std::exp2(std::ceil(std::log2(std::max(scale, 0.01f)) * 2 - 0.3f) / 2); }
