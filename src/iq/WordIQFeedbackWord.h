#pragma once

#include <deque>

#include "core/singletons/MonoSingleton.h"
#include "play/pears/GoldenPearsFeedbackWord.h"

// Shows an extra word that the player has never found before. It shares its place in the level with the praise for
// streaks, which tells it when its turn has come.
class WordIQFeedbackWord : public MonoSingleton<WordIQFeedbackWord, PraiseGuest> {
 public:
  void ShowIQWord(const std::string& word);
  bool WantsToShow() const override { return !queuedWords.empty(); }
  void UpdateDisplay() override;

  static void Describe(Members<WordIQFeedbackWord>& m);

 private:
  Ref<Text> wordText;
  std::deque<std::string> queuedWords;
};
