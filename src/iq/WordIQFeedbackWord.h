#pragma once

#include <deque>

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/Text.h"

// Shows an extra word that the player has never found before. It shares its place in the level with the praise for
// streaks, which tells it when its turn has come.
class WordIQFeedbackWord : public MonoSingleton<WordIQFeedbackWord> {
 public:
  void ShowIQWord(const std::string& word);
  bool WantsToShow() const { return !queuedWords.empty(); }
  void UpdateDisplay();  // to the next word

  Ref<SceneObject> displayGroup;

  static void Describe(Members<WordIQFeedbackWord>& m);

 private:
  Ref<Text> wordText;
  std::deque<std::string> queuedWords;
};
