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

namespace {
// Tries the tiles in their order and goes back where one that holds several letters leads nowhere.
bool SpellRest(const std::vector<std::string>& tiles, std::string_view rest, std::vector<int>& used) {
  if (rest.empty()) return true;
  for (int tile = 0; tile < static_cast<int>(tiles.size()); tile++) {
    std::string letters = Strings::Upper(tiles[static_cast<size_t>(tile)]);
    if (letters.empty() || !rest.starts_with(letters) || std::ranges::find(used, tile) != used.end()) continue;
    used.push_back(tile);
    if (SpellRest(tiles, rest.substr(letters.size()), used)) return true;
    used.pop_back();
  }
  return false;
}
}  // namespace

std::vector<int> WheelOrder::Spell(const std::vector<std::string>& tiles, std::string_view word) {
  std::vector<int> used;
  SpellRest(tiles, Strings::Upper(word), used);
  return used;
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

  std::vector<int> order = Spell(tiles, longest);
  if (order.size() != tiles.size()) return {};
  // Slots count the other way round; the second letter comes to the top.
  std::ranges::reverse(order);
  if (order.size() > 2) std::rotate(order.begin(), order.end() - 2, order.end());
  return order;
}
