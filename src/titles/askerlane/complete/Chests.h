#pragma once

#include <string>

#include "titles/askerlane/QZAEcon.h"

namespace Chests {
inline std::string Picture(ChestType chest, bool open) {
  constexpr const char* names[] = {"wooden", "silver", "golden"};
  return std::string("askerlane/prizes/") + names[static_cast<int>(chest)] + (open ? "_open" : "");
}
// The face of the card that pays so many times the prize.
inline std::string Card(int multiplier) { return "askerlane/prizes/card_x" + std::to_string(multiplier); }
}  // namespace Chests
