#pragma once

#include <string>

// One level.
struct GameLevel {
  std::string word;  // the letters of the wheel
};
