/*
 * Supplies the words for a board, and the fixed board of the lesson. The constructor reads a tree
 * of categories, groups and words; GetWords() then draws one category with enough words and takes
 * them from a copy of its groups.
 */
#include "minigames/wordballoons/WordBalloonLevel.h"

#include <algorithm>

#include "engine/values/AnyOf.h"

// After GREEN the letters of RED stand side by side, and after RED those of ORANGE.
WordBalloonLevelData WordBalloonLevelData::Lesson() {
  // Slot 9, for one, is column 2 of row 1, the R of GREEN; once column 2 is empty, slots 1, 3 and
  // 4 read RED.
  return {.gridData = {"O", "R", "G", "E", "D", "G", "E",  //
                       "",  "R", "R", "A", "N", "",  "",   //
                       "",  "",  "E", "",  "",  "",  "",   //
                       "",  "",  "E", "",  "",  "",  "",   //
                       "",  "",  "N", "",  "",  "",  ""},
          .columnLimit = 7,
          .category = "COLORS",
          .requiredWords = {"GREEN", "RED", "ORANGE"},
          .gridSolutionData = {{"GREEN", {2, 9, 16, 23, 30}}, {"RED", {1, 3, 4}}, {"ORANGE", {0, 8, 10, 11, 5, 6}}}};
}

WordBalloonDataManager::WordBalloonDataManager(const Json& categories) {
  for (const auto& [category, groups] : categories.Members()) {
    Groups& all = wordDictionary.emplace_back(category, Groups()).second;
    for (const Json& group : groups.Items()) {
      all.emplace_back();
      for (const Json& word : group.Items()) all.back().push_back(word.ToText());
    }
  }
}

WordBalloonWordData WordBalloonDataManager::GetWords(int amountToGet) {
  std::vector<std::string> fitting;
  for (const auto& [category, groups] : wordDictionary) {
    size_t words = 0;
    for (const auto& group : groups) words += group.size();
    if (words >= static_cast<size_t>(amountToGet)) fitting.push_back(category);
  }
  WordBalloonWordData draw{previouslyUsedCategories.Draw(fitting), {}};
  // A copy, so that drawing words leaves the dictionary whole for the next board.
  Groups groups = std::ranges::find(wordDictionary, draw.category, [](auto& each) { return each.first; })->second;
  for (int i = 0; i < amountToGet; i++) {
    // Done before each draw, since a group may have lost its last word to the one before.
    std::erase_if(groups, [](const auto& group) { return group.empty(); });
    draw.requiredWords.push_back(TakeAnyOf(AnyOf(groups)));
  }
  return draw;
}

int WordBalloonDataManager::GetAmountOfWords(int gameLevel) {
  constexpr int last[] = {5, 10, 25, 50, 100, 175, 250, 350, 425};  // with so many words
  // Level 5 still gives 3 words, level 6 gives 4, and beyond 425 it stays at 12.
  return 3 + static_cast<int>(std::ranges::lower_bound(last, gameLevel) - std::begin(last));
}
