#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/motion/Ease.h"
#include "engine/values/Json.h"

// A value that is given at some moments and glides between them: [[0, 1], [0.15, 1.3], [0.3, 1, "QuadIn"]]. Each key is
// a time, up to four numbers and, where wanted, how to arrive there.
class Keyframes {
 public:
  using Value = std::array<float, 4>;

  explicit Keyframes(const Json& list);
  bool Empty() const { return keys.empty(); }
  Value At(float seconds) const;
  Value Reached(float seconds) const;  // the last key passed, for what cannot glide

 private:
  struct Key {
    float time;
    Value value;
    Ease ease;
  };
  size_t After(float seconds) const;
  std::vector<Key> keys;
};

// A movement written as data: how long it takes and which keys each property of each thing has.
//   {"seconds": 0.3, "loop": true, "keys": {"Letter": {"scale": [...]}, "Glow": {"CanvasGroup.alpha": [...]}}}
struct KeyedClip {
  struct Track {
    std::string target, property;
    Keyframes keys;
  };
  float seconds = 0;
  bool loop = false;
  std::vector<Track> tracks;

  KeyedClip() = default;
  explicit KeyedClip(const Json& json);
};
