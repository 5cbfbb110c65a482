#pragma once

#include <limits>
#include <string>

#include "engine/values/Json.h"

// The segments behind the snake's head are its lives. Held against something it loses one at once, and another after
// each interval. On a word that belongs each costs a letter too, and a word without letters lets the snake through.
class SnakeLives {
 public:
  static constexpr int startingLifes = 3;

  void Reset() {
    used = 0;
    Continue();
  }
  void Continue() {
    left = startingLifes;
    LetGo();
  }
  void Add() { left++; }
  int Left() const { return left; }
  int Used() const { return used; }  // since the run began

  struct Contact {
    bool lost = false, passed = false, failed = false;
  };
  Contact Lean(float seconds, float interval, std::string* word);  // no word for a crate
  void LetGo() { removeTailProgress = std::numeric_limits<float>::infinity(); }

  static float LiveDeductionInterval(const Json& knobs);

 private:
  int left = 0, used = 0;
  float removeTailProgress = 0;  // towards the next interval
};
