#pragma once

#include <string>
#include <string_view>
#include <vector>

// The words of the wheels: a line each, the odd word first and then four that belong together. The first line names the
// columns. The device remembers the last hundred, so that none of them comes again soon.
class ArrowWheelLevels {
 public:
  static constexpr size_t ExpectedWordCount = 5, remembered = 100;

  explicit ArrowWheelLevels(std::string_view list);
  std::vector<std::string> GetRandomLevel();  // empty if none can be played

  // For developers.
  int CurrentLevel() const { return currentLevel; }
  std::string LevelWordsString() const;
  std::string UsedLevelsString() const;
  bool IsCurrentLevelUsed() const;

 private:
  static constexpr const char* usedLevelsKey = "arrow_wheel_used_levels";

  std::vector<std::vector<std::string>> levels;  // by line; empty for one that can't be played
  std::vector<int> usedLevels;                   // the last one last
  int currentLevel = -1;
};
