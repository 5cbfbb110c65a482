#pragma once

#include <string>
#include <vector>

#include "engine/values/Json.h"
#include "minigames/words/CategoryHistory.h"

struct WordSolutionData {
  std::string word;
  std::vector<int> slotSequence;  // of its letters, in their order
};

// A board of balloons: column + row × columnLimit is a letter's slot, the first row hangs at the top.
struct WordBalloonLevelData {
  std::vector<std::string> gridData;  // empty where there is no balloon
  int columnLimit = 0;
  std::string category;
  std::vector<std::string> requiredWords;
  std::vector<WordSolutionData> gridSolutionData;  // popped in this order the words clear the board

  static WordBalloonLevelData Lesson();
};

struct WordBalloonWordData {
  std::string category;
  std::vector<std::string> requiredWords;
};

class WordBalloonDataManager {
 public:
  explicit WordBalloonDataManager(const Json& categories);
  WordBalloonWordData GetWords(int amountToGet);

  static int GetAmountOfWords(int gameLevel);

 private:
  using Groups = std::vector<std::vector<std::string>>;
  std::vector<std::pair<std::string, Groups>> wordDictionary;
  CategoryHistory previouslyUsedCategories{"wordballoon_used_cat"};
};
