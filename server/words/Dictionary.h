#pragma once

#include <optional>
#include <string>

// English words and what they mean, from Debian's WordNet files. It holds base forms, so that "ran" is looked up as
// "run" too; of several meanings the everyday one counts.
namespace Dictionary {
struct Entry {
  std::string word;  // the base form
  std::string kind;  // "Noun"
  std::string meaning;
};

std::optional<Entry> Find(const std::string& word);
}  // namespace Dictionary
