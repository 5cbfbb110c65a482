#include "play/wheel/WheelOrder.h"

#include <algorithm>
#include <numeric>

#include "engine/values/Random.h"
#include "engine/values/Strings.h"

std::vector<std::string> WheelOrder::Tiles(std::string_view word) {
  word = Strings::Trim(word);
  std::vector<std::string> tiles = Strings::Split(word, "|");
  return tiles.size() > 1 ? tiles : Strings::Characters(word);
}

std::vector<int> WheelOrder::Seeded(size_t tiles, int seed) {
  std::vector<int> order(tiles);
  std::iota(order.begin(), order.end(), 0);
  Random(static_cast<uint64_t>(seed)).Shuffle(order);
  return order;
}

std::vector<int> WheelOrder::Clockwise(const std::vector<std::string>& tiles, std::string_view answers) {
  std::string longest;
  for (const std::string& answer : Strings::Split(answers, "|"))
    if (Strings::Length(answer) > Strings::Length(longest)) longest = answer;

  std::vector<int> order;
  for (const std::string& letter : Strings::Characters(Strings::Upper(longest)))
    for (int tile = 0; tile < static_cast<int>(tiles.size()); tile++) {
      if (!Strings::Upper(tiles[static_cast<size_t>(tile)]).starts_with(letter)) continue;
      if (std::ranges::find(order, tile) != order.end()) continue;
      order.push_back(tile);
      break;
    }
  // Slots count the other way round; the second letter comes to the top.
  std::ranges::reverse(order);
  if (order.size() > 2) std::rotate(order.begin(), order.end() - 2, order.end());
  return order;
}

bool WheelOrder::UsesEveryTile(const std::vector<int>& order, size_t tiles) {
  std::vector<int> sorted = order, all(tiles);
  std::ranges::sort(sorted);
  std::iota(all.begin(), all.end(), 0);
  return sorted == all;
}
