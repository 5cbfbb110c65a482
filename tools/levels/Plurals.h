#pragma once

#include <algorithm>
#include <string>
#include <vector>

// Whether a word is the plural of another one there: a level that asks for both is dull.
inline bool IsPlural(const std::string& word, const std::vector<std::string>& others) {
  for (std::string_view ending : {"S", "ES"})
    if (word.ends_with(ending) && std::ranges::count(others, word.substr(0, word.size() - ending.size()))) return true;
  return false;
}
