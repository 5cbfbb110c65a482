#pragma once

#include "ui/lists/PanePageDisplay.h"

// The found words of one length, page by page. A tap on a word tells its meaning.
class WordIQFoundWordsScreen : public Component {
 public:
  void ShowFoundWordsList(int numLetters);

  static void Describe(Members<WordIQFoundWordsScreen>& m);

 private:
  void Created() override;
  void Disabled() override;
  void OnPageChanged(int page);
  void Close() { object->SetActive(false); }

  Ref<Text> nLetterWords, wordsFound;
  Ref<PanePageDisplay> pageDisplay;
  Ref<SceneObject> grid;
  std::string cell;  // the template of a word
  int cellsPerPage = 30;

  std::vector<Ref<Text>> gridTexts;
  std::vector<std::string> foundWords;
};
