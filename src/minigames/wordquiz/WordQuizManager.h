#pragma once

#include "core/RandomSet.h"
#include "minigames/spelling/SpellingScreen.h"

struct WordQuizLevel {
  std::string word, definition;
};

// The word quiz: an owl reads out what a word means, and the player spells it. Within a visit no word comes twice until
// all have been played.
class WordQuizManager : public SpellingScreen {
 public:
  static std::vector<WordQuizLevel> ReadLevels(const Json& rows);

  std::string ReturnCurrentAnswer() const { return Puzzle() ? Puzzle()->Word() : ""; }
  std::string ReturnWordPool() const;  // for developers: what is still to come, and what has been played

  static void Describe(Members<WordQuizManager>& m);

 private:
  void Start() override;
  std::unique_ptr<SpelledWord> NewPuzzle(int level) override;
  TrackerPurchasePoints HintPoint() const override { return TrackerPurchasePoints::MG_Wordquiz_Hint_OOC; }

  std::vector<WordQuizLevel> allLevels;
  RandomSet randomSet;  // places in that list
  std::vector<int> removedLevels;
  Ref<CanvasGroup> pages;
  Ref<Text> leftPage, rightPage;  // the definition, in two halves
};
