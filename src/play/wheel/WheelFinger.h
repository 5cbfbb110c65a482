#pragma once

#include <string>

// Spells words on the letter wheel as a player's finger does, for scripts and automated play.
namespace WheelFinger {
// False while the wheel cannot be touched. Throws std::invalid_argument for a word that its letters do not make.
bool Swipe(const std::string& word);
}  // namespace WheelFinger
