#pragma once

#include <fstream>
#include <sstream>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/storage/Disk.h"

// The words that no level may ask for.
class StopList {
 public:
  explicit StopList(const std::string& name) {
    std::ifstream file(Disk::ProjectFolder() / "tools/words" / name);
    for (std::string line; std::getline(file, line);) {
      std::istringstream words(line.substr(0, line.find('#')));
      for (std::string word; words >> word;) entries.push_back(word);
    }
  }

  size_t Count() const { return entries.size(); }

  bool Has(const std::string& word) {
    auto [answer, isNew] = answers.try_emplace(word);
    if (isNew) answer->second = Find(word);
    return answer->second;
  }

 private:
  bool Find(std::string word) const {
    for (char& letter : word) letter = static_cast<char>(std::tolower(letter));
    bool barred = false;
    for (const std::string& entry : entries) {
      bool spared = entry[0] == '+', start = entry.back() == '*';
      std::string text = entry.substr(spared, entry.size() - spared - start);
      if (!(start ? word.starts_with(text) : word == text)) continue;
      if (spared) return false;
      barred = true;
    }
    return barred;
  }

  std::vector<std::string> entries;
  std::unordered_map<std::string, bool> answers;
};
