#include "engine/drawing/Settling.h"

#include "engine/drawing/Hash.h"

bool Settling::Holds(uint64_t thing, uint64_t size) {
  auto [known, isNew] = seen.try_emplace(thing, frame);
  known->second = frame;
  int& last = seen.try_emplace(Hash(thing, size), isNew ? frame : 0).first->second;
  bool holds = last >= frame - 1;
  last = frame;
  return holds;
}

void Settling::NextFrame() {
  frame++;
  if (frame % 256 == 0) std::erase_if(seen, [&](auto& entry) { return entry.second < frame - 256; });
}

float Settling::Step(float scale) { return std::exp2(std::ceil(std::log2(std::max(scale, 0.01f)) * 2 - 0.01f) / 2); }
