#pragma once

#include <string>
#include <vector>

// Which letter stands where on the wheel. An order lists the tile of each slot, counter-clockwise from the top.
namespace WheelOrder {
// The letters of a level: "Q|U|I|T", where a tile may hold several, or "QUIT".
std::vector<std::string> Tiles(std::string_view word);

std::vector<int> Seeded(size_t tiles, int seed);  // the same for each seed

// Lets the longest answer read clockwise, so that beginners find it by going round.
std::vector<int> Clockwise(const std::vector<std::string>& tiles, std::string_view answers);

bool UsesEveryTile(const std::vector<int>& order, size_t tiles);
}  // namespace WheelOrder
