/*
 * Lists the found words of one length in a grid whose cells are made once and reused for all
 * pages. Showing a list copies and sorts the words, then sets the number of pages; each page
 * change fills the cells from that copy. The back key is bound while the screen is open and
 * released when it is disabled.
 */
#include "iq/WordIQFoundWordsScreen.h"

#include <algorithm>

#include "engine/objects/Templates.h"
#include "engine/values/Format.h"
#include "iq/WordIQManager.h"
#include "play/meanings/WGDefinitionManager.h"
#include "ui/Localization.h"
#include "ui/backkey/DeviceKeypressManager.h"

void WordIQFoundWordsScreen::Created() {
  const SceneObject* word = Templates::Load(cell);
  for (int i = 0; word && i < cellsPerPage; i++) {
    auto* text = word->Instantiate(grid.get())->GetBelow<Text>();
    // The tap reads the cell's text at that moment, so it follows the page without being bound
    // again.
    text->object->GetAbove<Button>()->clicked.Add(
        {text, [text] { WGDefinitionManager::Instance()->DisplayDefinition(text->text); }});
    gridTexts.push_back(text);
  }
  pageDisplay->pageIndexChanged = {this, &WordIQFoundWordsScreen::OnPageChanged};
}

void WordIQFoundWordsScreen::ShowFoundWordsList(int numLetters) {
  foundWords = WordIQManager::Instance()->GetFoundWords(numLetters);
  // This sorts a copy. The manager's own list keeps the order of finding, from which the menu
  // takes the latest word.
  std::ranges::sort(foundWords);
  object->SetActive(true);
  DeviceKeypressManager::AddBackAction({this, &WordIQFoundWordsScreen::Close});
  nLetterWords->text = FormatText(Localization::Localize("x_letter_words_upper", "{0} LETTER WORDS"), numLetters);
  wordsFound->text = FormatText("{0} / {1}", foundWords.size(), WordIQManager::GetPossibleWordsCount(numLetters));
  // Rounds up: with 30 cells, 30 words need one page and 31 need (31 + 29) / 30 = 2.
  pageDisplay->SetNumPages((static_cast<int>(foundWords.size()) + cellsPerPage - 1) / cellsPerPage);
  pageDisplay->SetToPage(0, true);
}

void WordIQFoundWordsScreen::OnPageChanged(int page) {
  for (size_t i = 0; i < gridTexts.size(); i++) {
    // With 30 cells, the first cell of page 1 holds word 30. Cells past the last word are hidden.
    size_t index = static_cast<size_t>(page) * gridTexts.size() + i;
    bool shown = index < foundWords.size();
    gridTexts[i]->object->GetAbove<Button>()->object->SetActive(shown);
    if (shown) gridTexts[i]->text = foundWords[index];
  }
}

void WordIQFoundWordsScreen::Disabled() {
  DeviceKeypressManager::RemoveBackAction({this, &WordIQFoundWordsScreen::Close});
}

void WordIQFoundWordsScreen::Describe(Members<WordIQFoundWordsScreen>& m) {
  using S = WordIQFoundWordsScreen;
  m.field("nLetterWords", &S::nLetterWords)
      .field("wordsFound", &S::wordsFound)
      .field("pageDisplay", &S::pageDisplay)
      .field("grid", &S::grid)
      .field("cell", &S::cell)
      .field("cellsPerPage", &S::cellsPerPage)
      .handler("Close", &S::Close);
}
REGISTER(WordIQFoundWordsScreen, Component);
