/*
 * Deals falling words set by set. Sets and the words within them are drawn from bags of places, so
 * nothing repeats until its bag is refilled, and Deal moves on to a new set after four words or
 * when the words run out.
 */
#include "minigames/worddrop/WordDropWords.h"

#include <cmath>
#include <numeric>

#include "engine/values/AnyOf.h"

WordDropWords::WordDropWords(const Json& rows, const Json& kinds) {
  for (size_t i = 0; i < rows.Count(); i++) {
    Set set{kinds[i].ToText(), {}};
    for (const Json& word : rows[i].Items()) set.words.push_back(word.ToText());
    sets.push_back(std::move(set));
  }
  NextSet();
}

void WordDropWords::NextSet() {
  if (setBag.empty()) {
    setBag.resize(sets.size());
    std::iota(setBag.begin(), setBag.end(), 0);
  }
  current = static_cast<size_t>(TakeAnyOf(setBag));
  wordBag.resize(sets[current].words.size());
  std::iota(wordBag.begin(), wordBag.end(), 0);
  dealt = 0;
}

DroppedWord WordDropWords::Deal(int place) {
  std::erase(wordBag, place);
  // The word takes its kind along before NextSet can change it.
  DroppedWord word{sets[current].words[static_cast<size_t>(place)], Kind(), place != 0};
  if (++dealt == fromEach || wordBag.empty()) NextSet();
  return word;
}

DroppedWord WordDropWords::Next() { return Deal(AnyOf(wordBag)); }
DroppedWord WordDropWords::NextThatBelongs() {
  return Deal(1 + dealt % (static_cast<int>(sets[current].words.size()) - 1));
}
DroppedWord WordDropWords::NextThatDoesNot() { return Deal(0); }

// Level 0 gives 5.5 seconds, level 1000 about 3.7.
float WordDropWords::LevelSpeed(int level) { return 5.5f * std::pow(0.99960566f, static_cast<float>(level)); }
