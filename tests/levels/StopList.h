#pragma once

#include <fstream>
#include <regex>
#include <set>
#include <sstream>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/storage/Disk.h"

// The words that no level may ask for, by the rules that stop.txt tells.
class StopList {
 public:
  explicit StopList(const std::string& name) {
    std::ifstream file(Disk::ProjectFolder() / "tools/words" / name);
    bool hasForms = name.find("spanish") == std::string::npos;  // such lists name them all
    for (std::string line; std::getline(file, line);) {
      std::istringstream words(line.substr(0, line.find('#')));
      for (std::string word; words >> word;) {
        if (word == "alone:") {
          hasForms = false;
        } else if (word[0] == '+') {
          if (word.back() == '*') word.pop_back();
          spared.push_back(word.substr(1));
        } else {
          if (word.back() == '*') word.pop_back(), begun.push_back(word);
          barred.insert(word);
          if (hasForms) barred.merge(Forms(word));
        }
      }
    }
  }

  size_t Count() const { return barred.size(); }

  bool Has(const std::string& word) {
    auto [answer, isNew] = answers.try_emplace(word);
    if (isNew) answer->second = Find(word);
    return answer->second;
  }

 private:
  static std::set<std::string> Forms(const std::string& word) {
    auto with = [&](const char* end, const char* other) { return std::regex_replace(word, std::regex(end), other); };
    std::set<std::string> forms{word + "s", with("(s|x|z|ch|sh|o)$", "$1es"), with("y$", "ies")};
    for (const std::string& stem :
         {with("e$", ""), with("y$", "i"), with("([^aeiou][aeiouy])([bdgklmnprt])$", "$1$2$2")})
      for (const char* ending : {"ed", "ing", "er", "ers", "est"}) forms.insert(stem + ending);
    return forms;
  }

  bool Find(std::string word) const {
    for (char& letter : word) letter = static_cast<char>(std::tolower(letter));
    auto begins = [&](const std::string& start) { return word.starts_with(start); };
    return (barred.contains(word) || std::ranges::any_of(begun, begins)) && std::ranges::none_of(spared, begins);
  }

  std::set<std::string> barred;
  std::vector<std::string> begun, spared;
  std::unordered_map<std::string, bool> answers;
};
