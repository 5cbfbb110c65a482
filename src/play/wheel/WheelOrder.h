#pragma once

#include <string>
#include <vector>

// Which letter stands where on the wheel. An order lists the tile of each slot, counter-clockwise from the top.
namespace WheelOrder {
// The letters of a level: "Q|U|I|T", where a tile may hold several, or "QUIT".
std::vector<std::string> Tiles(std::string_view word);

// The tiles that spell the word, each used once; empty when some are missing.
std::vector<int> Spell(const std::vector<std::string>& tiles, std::string_view word);

std::vector<int> Seeded(size_t tiles, int seed);  // the same for each seed

// Lets the longest answer read clockwise, so that beginners find it by going round. Empty when it needs other tiles.
std::vector<int> Clockwise(const std::vector<std::string>& tiles, std::string_view answers);
}  // namespace WheelOrder
