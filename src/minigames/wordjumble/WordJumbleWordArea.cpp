#include "minigames/wordjumble/WordJumbleWordArea.h"

#include "minigames/shell/MinigameAudioController.h"

void WordJumbleWordArea::Init(JumbledWord newWord, bool teaches, Action onChange) {
  word = std::move(newWord);
  guided = teaches;
  changed = std::move(onChange);
  size_t letters = word->Word().size();
  answerTiles.Show(letters);
  inputTiles.Show(letters);
  for (int i = 0; i < static_cast<int>(letters); i++) {
    answerTiles[i].SetSize(100);
    inputTiles[i].SetSize(116);
    answerTiles[i].button->clicked.Replace({this, [=, this] { AnswerLetterClicked(i); }});
    inputTiles[i].button->clicked.Replace({this, [=, this] { LetterTileClicked(i); }});
  }
  Show();
}

void WordJumbleWordArea::LetterTileClicked(int key) {
  if (!word->Take(key)) return;
  MinigameAudioController::PlayButtonSound(0);
  Changed();
}

void WordJumbleWordArea::AnswerLetterClicked(int place) {
  if (IsCompleted()) return;
  word->TakeBack(place);
  MinigameAudioController::PlayButtonSound(1);
  Show();
}

void WordJumbleWordArea::Hint() {
  word->Hint();
  Changed();
}

void WordJumbleWordArea::Changed() {
  Show();
  if (word->IsFull()) MinigameAudioController::PlayGameSpecificSound(IsCompleted() ? "Win" : "Lose");
  changed();
}

void WordJumbleWordArea::Show() {
  using Look = SpellingTile::Look;
  bool solved = IsCompleted();
  checkMark->SetActive(solved);
  for (int i = 0; i < static_cast<int>(word->Word().size()); i++) {
    const SpelledWord::Place& place = word->Row()[i];
    bool empty = place.key == SpelledWord::none, isNext = i == word->NextKey();
    answerTiles[i].Show(solved         ? Look::Right
                        : empty        ? i == word->NextPlace() ? Look::Next : Look::Empty
                        : place.hinted ? Look::Hinted
                                       : Look::Letter,
                        word->LetterAt(i));
    answerTiles[i].button->interactable = !solved && !empty && !place.hinted;
    inputTiles[i].Show(word->IsUsed(i) ? Look::Empty : Look::Letter, word->Tray()[i]);
    inputTiles[i].Highlight(guided && isNext);
    inputTiles[i].button->interactable = !word->IsUsed(i) && (isNext || !guided);
    inputTiles[i].object->SetActive(!solved);
  }
}

void WordJumbleWordArea::Describe(Members<WordJumbleWordArea>& m) {
  m.field("answerTiles", &WordJumbleWordArea::answerTiles)
      .field("inputTiles", &WordJumbleWordArea::inputTiles)
      .field("checkMark", &WordJumbleWordArea::checkMark);
}
REGISTER(WordJumbleWordArea, Component);
