#include "minigames/wordmemory/WordMemoryLevel.h"

#include <algorithm>

#include "engine/values/Random.h"

WordMemoryParser::WordMemoryParser(const Json& categories, const Json& levels) {
  for (const auto& [category, words] : categories.Members()) {
    wordDataSource.push_back({category, {}});
    for (const Json& word : words.Items()) wordDataSource.back().second.push_back(word.ToText());
  }
  for (const Json& row : levels.Items())
    levelDataSource.push_back({row["Level"].AsInt(), row["Lives"].AsInt(), row["Pairs"].AsInt()});
}

const WordMemoryLevel& WordMemoryParser::GetWordMemoryLevelData(int level) const {
  return levelDataSource[std::min(static_cast<size_t>(std::max(level, 0)), levelDataSource.size() - 1)];
}

std::vector<std::string> WordMemoryParser::GenerateLevelWords(int pairs) {
  std::vector<std::string> fitting, cards;
  for (const auto& [category, words] : wordDataSource)
    if (words.size() >= static_cast<size_t>(pairs)) fitting.push_back(category);
  std::string category = history.Draw(fitting);
  std::vector<std::string> words =
      std::ranges::find(wordDataSource, category, [](auto& each) { return each.first; })->second;
  Random::Shared().Shuffle(words);
  for (int i = 0; i < pairs; i++) cards.insert(cards.end(), 2, words[static_cast<size_t>(i)]);
  Random::Shared().Shuffle(cards);
  return cards;
}

WordMemoryBoard::Turned WordMemoryBoard::FaceUpCard(size_t card) {
  if (open[card]) return Turned::Nothing;
  open[card] = true;
  size_t first = std::exchange(card1, card);
  if (first == none) return Turned::First;
  card1 = none;
  if (words[first] == words[card]) return Turned::Pair;
  lives--;
  missed = {first, card};
  return Turned::Miss;
}

std::vector<size_t> WordMemoryBoard::TurnBack() {
  for (size_t card : missed) open[card] = false;
  return std::exchange(missed, {});
}

size_t WordMemoryBoard::NextCard() const {
  for (size_t i = 0; i < words.size(); i++)
    if (!open[i] && (card1 == none || words[i] == words[card1])) return i;
  return none;
}

std::vector<int> WordMemoryBoard::Layout(int pairs) {
  switch (pairs) {
    case 3:
      return {3, 3};
    case 4:
      return {2, 3, 3};
    case 5:
      return {2, 3, 3, 2};
    case 6:
      return {3, 3, 3, 3};
    case 7:
      return {3, 4, 4, 3};
    case 8:
      return {4, 4, 4, 4};
    case 9:
      return {3, 4, 4, 4, 3};
    default:
      return {4, 4, 4, 4, 4};
  }
}
