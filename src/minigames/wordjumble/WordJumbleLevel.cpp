#include "minigames/wordjumble/WordJumbleLevel.h"

#include "engine/values/Random.h"
#include "engine/values/Strings.h"

JumbledWord::JumbledWord(std::string word, const std::vector<std::string>& neverShown)
    : SpelledWord(std::move(word), 0) {
  for (int tries = 0; tries < 100 && (tray == this->word || std::ranges::count(neverShown, tray) > 0); tries++)
    Random::Shared().Shuffle(tray);
}

WordJumbleDataParser::WordJumbleDataParser(Json categories, Json levels)
    : wordData(std::move(categories)), levelData(std::move(levels)) {
  for (auto& [key, words] : wordData.Members()) availableKeys.push_back(key);
}

std::vector<size_t> WordJumbleDataParser::Lengths(int level) const {
  std::string last = std::to_string(static_cast<int>(levelData.Count()) - 1);  // goes on as it ends
  const Json& own = levelData[std::to_string(level)];
  std::vector<size_t> lengths;
  for (const std::string& length : Strings::Split((own.IsNull() ? levelData[last] : own)["WordLength"].ToText(), "-"))
    lengths.push_back(std::stoul(length));
  return lengths;
}

std::string WordJumbleDataParser::DrawCategory(const std::vector<size_t>& lengths) {
  std::vector<std::string> fitting;
  for (const std::string& key : availableKeys)
    if (std::ranges::all_of(lengths, [&](size_t n) { return !wordData[key][std::to_string(n)].ToText().empty(); }))
      fitting.push_back(key);
  std::string drawn = fitting[Random::Shared().Range(0, static_cast<int>(fitting.size()))];
  std::erase(availableKeys, drawn);
  usedKeys.push_back(drawn);
  if (usedKeys.size() > maxWithoutRepeat) {
    availableKeys.push_back(usedKeys.front());
    usedKeys.erase(usedKeys.begin());
  }
  return drawn;
}

WordJumbleLevel WordJumbleDataParser::GetLevel(int currentLevel) {
  std::vector<size_t> lengths = Lengths(currentLevel);
  WordJumbleLevel level{DrawCategory(lengths), {}};
  for (size_t length : lengths) {
    std::vector<std::string> words = Strings::Split(wordData[level.category][std::to_string(length)].ToText(), "-");
    std::vector<std::string> others = words;
    std::erase_if(others, [&](const std::string& word) { return std::ranges::count(level.levelWords, word) > 0; });
    if (!others.empty()) words = std::move(others);
    level.levelWords.push_back(words[Random::Shared().Range(0, static_cast<int>(words.size()))]);
  }
  return level;
}
