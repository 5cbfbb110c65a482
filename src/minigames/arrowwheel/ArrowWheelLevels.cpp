#include "minigames/arrowwheel/ArrowWheelLevels.h"

#include <algorithm>

#include "engine/storage/Store.h"
#include "engine/values/AnyOf.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"

ArrowWheelLevels::ArrowWheelLevels(std::string_view list) {
  for (const std::string& line : Strings::Split(Strings::Replace(list, "\r", "\n"), "\n", false)) {
    std::vector<std::string> words = Strings::Split(line, ",");
    if (levels.empty()) words.clear();
    if (!levels.empty() && words.size() != ExpectedWordCount) {
      Log::Error(FormatText("The arrow wheel cannot play line {0}: {1}", levels.size(), line));
      words.clear();
    }
    levels.push_back(std::move(words));
  }
  Json used;
  if (Json::Parse(Store::GetText(usedLevelsKey), used))
    for (const Json& line : used.Items()) usedLevels.push_back(line.AsInt(-1));
}

std::vector<std::string> ArrowWheelLevels::GetRandomLevel() {
  std::vector<int> playable, unused;
  for (int i = 0; i < static_cast<int>(levels.size()); i++) {
    if (levels[i].empty()) continue;
    playable.push_back(i);
    if (std::ranges::count(usedLevels, i) == 0) unused.push_back(i);
  }
  if (playable.empty()) return {};
  auto lastUse = [&](int i) { return usedLevels.rend() - std::find(usedLevels.rbegin(), usedLevels.rend(), i); };
  if (unused.empty()) unused = {*std::ranges::min_element(playable, {}, lastUse)};
  currentLevel = AnyOf(unused);
  usedLevels.push_back(currentLevel);
  if (usedLevels.size() > remembered) usedLevels.erase(usedLevels.begin(), usedLevels.end() - remembered);
  Store::SetText(usedLevelsKey, Json::Array({usedLevels.begin(), usedLevels.end()}).ToText());
  return levels[static_cast<size_t>(currentLevel)];
}

std::string ArrowWheelLevels::LevelWordsString() const {
  std::string text;
  if (currentLevel < 0) return text;
  for (const std::string& word : levels[static_cast<size_t>(currentLevel)])
    text += FormatText("<color={0}><b>{1}</b></color>, ", text.empty() ? "#cd0202" : "#D5CF01", word);
  return text;
}

std::string ArrowWheelLevels::UsedLevelsString() const {
  std::string text;
  for (int line : usedLevels) text += std::to_string(line) + ",";
  return text;
}

bool ArrowWheelLevels::IsCurrentLevelUsed() const { return std::ranges::count(usedLevels, currentLevel) > 1; }
