#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/values/Json.h"

struct WhackWord {
  std::string word;  // empty: nobody looks out of that hole
  bool incorrect = false;
};

// Five words, of which one doesn't belong to the others.
struct WhackLevel {
  static constexpr int SLOTS = 7;
  static constexpr float timerPercentage = 0.9975852f;
  static float TimeRemaining(int playerLevel);  // seconds to find the one: five at first, half as many at level 300

  std::vector<WhackWord> whackWords;

  std::array<WhackWord, SLOTS> Deal() const;  // into any of the holes; two stay empty
};

// All sets, in no order. Each is played once before any comes again, for as long as the program runs.
class WhackDataParser {
 public:
  static WhackLevel GetWhackLevel();
  static std::vector<WhackLevel> Read(const Json& rows);  // the first word of a row is the one to hit

 private:
  static inline std::vector<WhackLevel> levels;  // still to come
};
