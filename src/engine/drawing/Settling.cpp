#include "engine/drawing/Settling.h"

#include "engine/drawing/Hash.h"

bool Settling::Holds(uint64_t thing, uint64_t size) {
  auto [known, isNew] = seen.try_emplace(thing);
  known->second.frame = frame;
  Sight& sight = seen[Hash(thing, size)];
  if (sight.frame != frame) sight = {frame, isNew || sight.frame == frame - 1};
  return sight.holds;
}

void Settling::NextFrame() {
  frame++;
  if (frame % 256 == 0) std::erase_if(seen, [&](auto& entry) { return entry.second.frame < frame - 256; });
}

float Settling::Step(float scale) { return std::exp2(std::ceil(std::log2(std::max(scale, 0.01f)) * 2 - 0.3f) / 2); }
