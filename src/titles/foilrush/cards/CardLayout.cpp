#include "titles/foilrush/cards/CardLayout.h"

#include <algorithm>
#include <map>
#include <numeric>

namespace {
template <class T>
T TakeOne(std::vector<T>& from, Random& chance) {
  size_t index = static_cast<size_t>(chance.Range(0, static_cast<int>(from.size())));
  T taken = from[index];
  from.erase(from.begin() + static_cast<std::ptrdiff_t>(index));
  return taken;
}

std::vector<int> Numbers(int from, int to) {
  std::vector<int> numbers(static_cast<size_t>(to - from));
  std::iota(numbers.begin(), numbers.end(), from);
  return numbers;
}

// Cells by their index, to be drawn one by one.
std::vector<size_t> Places(size_t count) {
  std::vector<size_t> places(count);
  std::iota(places.begin(), places.end(), size_t{0});
  return places;
}

constexpr size_t small = 9, large = 12;

// Amounts that win nothing: none comes twice, and whoever draws a used one shows none.
std::vector<CardCell> Decoys(int least, Random& chance) {
  std::vector<CardCell> cells(small);
  for (CardCell& cell : cells) {
    int cents = chance.Range(least, 150);
    bool used = std::ranges::any_of(cells, [&](const CardCell& other) { return other.cents == cents; });
    if (!used) cell.cents = cents;
  }
  return cells;
}

void PlaceThree(CardLayout& card, std::vector<size_t>& places, int cents, Random& chance) {
  for (int i = 0; i < 3; i++) card.cells[TakeOne(places, chance)] = {.cents = cents, .wins = true};
}

CardLayout PathToRiches(int prize, Random& chance) {
  CardLayout card{.cells = Decoys(0, chance)};
  auto places = Places(small);
  if (prize > 0) PlaceThree(card, places, prize, chance);
  return card;
}

// Notes lie in the first cells; the template scatters these over the card.
CardLayout HotCash(int prize, Random& chance) {
  CardLayout card;
  for (size_t i = 0; i < small; i++)
    card.cells.push_back({.symbol = chance.Range(0, 2) ? CardSymbol::Star : CardSymbol::Die});
  if (prize <= 0) return card;

  int notes = prize == 1 ? 1 : prize < 6 ? chance.Range(1, 3) : chance.Range(2, 6);
  auto places = Places(static_cast<size_t>(notes) + 1);
  for (int later = notes - 1; later >= 0; later--) {
    int value = later == 0 ? prize : chance.Range(1, prize - later + 1);  // leaves a cent for each later one
    prize -= value;
    bool burns = value % 2 == 0 && chance.Range(0, 2) == 0;
    card.cells[TakeOne(places, chance)] = {
        .cents = burns ? value / 2 : value, .symbol = burns ? CardSymbol::BurningNote : CardSymbol::Note, .wins = true};
  }
  return card;
}

CardLayout BigMoney(int prize, Random& chance) {
  CardLayout card{.cells = Decoys(1, chance), .bonus = {{}}};
  if (prize <= 0) return card;

  int quarter = prize / 4;
  int withoutBonus = prize - (chance.Range(0, 2) ? 0 : chance.Range(quarter, 3 * quarter));
  // Each crown doubles what remains to be shown, so that there may be no more of them than it can be divided by.
  int crowns = std::min(chance.Range(0, 4), withoutBonus / 2);
  int factor = std::max(1, 2 * crowns), shown = withoutBonus / factor;
  auto places = Places(small);
  for (int i = 0; i < crowns; i++) card.cells[TakeOne(places, chance)] = {.symbol = CardSymbol::Crown, .wins = true};
  PlaceThree(card, places, shown, chance);
  int rest = prize - shown * factor;
  card.bonus[0] = {.cents = rest, .wins = rest > 0};
  return card;
}

CardLayout GoldMine(int prize, Random& chance) {
  CardLayout card{.cells = std::vector<CardCell>(large), .coins = std::vector<int>(4)};
  bool tripled = prize > 0 && prize % 3 == 0;
  if (tripled) prize /= 3;
  int winners = prize <= 0 ? 0 : prize > 3 ? chance.Range(2, 5) : chance.Range(1, prize + 1);

  auto pool = Numbers(1, 100);
  auto places = Places(large), coins = Places(card.coins.size());
  for (int left = winners; left > 0; left--) {
    int number = TakeOne(pool, chance);
    card.coins[TakeOne(coins, chance)] = number;
    int cents = left == 1 ? prize : prize < 2 ? 1 : chance.Range(1, prize - winners);
    card.cells[TakeOne(places, chance)] = {.cents = cents, .number = number, .wins = true};
    prize -= cents;
  }
  if (tripled) card.cells[TakeOne(places, chance)] = {.symbol = CardSymbol::Diamond, .wins = true};
  for (size_t coin : coins) card.coins[coin] = TakeOne(pool, chance);
  for (size_t place : places) card.cells[place] = {.cents = chance.Range(10, 101), .number = TakeOne(pool, chance)};
  return card;
}

CardLayout DevilDollars(int prize, Random& chance) {
  CardLayout card{.cells = std::vector<CardCell>(small), .bonus = {{}}};
  auto places = Places(small);
  if (prize == 6 && chance.Range(0, 3)) {
    card.cells[TakeOne(places, chance)] = {.cents = 1, .number = 666, .wins = true};
    prize = 0;
  }
  if (prize > 0 && chance.Range(0, 4)) {
    int bonus = prize < 3 ? prize : chance.Range(prize / 2, prize);
    card.bonus[0] = {.cents = bonus, .wins = true};
    prize -= bonus;
  }
  constexpr int maxSixes = 4;
  for (int left = std::min(maxSixes, prize); left > 0; left--) {
    int cents = left == 1 ? prize : chance.Range(1, prize - left);
    card.cells[TakeOne(places, chance)] = {.cents = cents, .number = 6, .wins = true};
    prize -= cents;
  }
  constexpr int losers[] = {0, 1, 2, 3, 4, 5, 7, 8};
  for (size_t place : places) {
    int cents = chance.Range(1, 100);
    card.cells[place] = {.cents = cents, .number = losers[chance.Range(0, std::size(losers))]};
  }
  return card;
}

int ThreeEqual(const std::vector<CardCell>& cells) {
  std::map<int, int> count;
  for (const CardCell& cell : cells)
    if (cell.cents > 0 && ++count[cell.cents] == 3) return cell.cents;
  return 0;
}
}  // namespace

CardLayout CardLayout::Make(ScratcherGameType type, int prize, Random& chance) {
  constexpr CardLayout (*cards[])(int, Random&) = {PathToRiches, HotCash, BigMoney, GoldMine, DevilDollars};
  return cards[static_cast<size_t>(type)](prize, chance);
}

int CardLayout::Worth(ScratcherGameType type) const {
  auto count = [this](CardSymbol symbol) {
    return static_cast<int>(std::ranges::count(cells, symbol, &CardCell::symbol));
  };
  auto sum = [this](auto factor) {
    int cents = 0;
    for (const CardCell& cell : cells) cents += cell.cents * factor(cell);
    return cents;
  };
  int extra = bonus.empty() ? 0 : bonus[0].cents;
  switch (type) {
    case ScratcherGameType::PathToRiches:
      return ThreeEqual(cells);
    case ScratcherGameType::HotCash:
      return sum([](const CardCell& cell) { return cell.symbol == CardSymbol::BurningNote ? 2 : 1; });
    case ScratcherGameType::BigMoney:
      return ThreeEqual(cells) * std::max(1, 2 * count(CardSymbol::Crown)) + extra;
    case ScratcherGameType::GoldMine:
      return sum([this](const CardCell& cell) { return std::ranges::count(coins, cell.number) ? 1 : 0; }) *
             (count(CardSymbol::Diamond) ? 3 : 1);
    case ScratcherGameType::DevilDollars:
      return sum([](const CardCell& cell) { return cell.number == 6 ? 1 : cell.number == 666 ? 6 : 0; }) + extra;
  }
  return 0;
}
