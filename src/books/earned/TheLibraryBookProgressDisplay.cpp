#include "books/earned/TheLibraryBookProgressDisplay.h"

#include "levels/ChapterBookLogic.h"

using TheLibrary::ProgressState;

void TheLibraryBookProgressElement::Setup(int chapter, float share, ProgressState state, bool interactable,
                                          Callback<int> clicked) {
  button->interactable = interactable;
  button->clicked.Replace({this, [clicked, chapter] { clicked(chapter); }});
  numeral->text = ChapterBookLogic::Numeral(chapter);
  checkMark->SetActive(state == ProgressState::Completed);
  progress->object->SetActive(state == ProgressState::Current);
  progress->text = std::to_string(static_cast<int>(std::round(share * 100))) + "%";
  highlight->SetActive(state == ProgressState::Current);
  darkOverlay->SetActive(state == ProgressState::Future);
}

void TheLibraryBookProgressElement::ToggleChapterSelected(bool isOn) {
  highlight->SetActive(isOn);
  darkOverlay->SetActive(!isOn);
}

void TheLibraryBookProgressDisplay::Setup(int bookIndex, ProgressState state, Callback<int> onChapterClicked) {
  using Logic = ChapterBookLogic;
  count = Logic::GetChaptersFromBook(bookIndex + 1);
  int current = Logic::GetCurrentChapter();
  float share =
      static_cast<float>(Logic::GetLevelWithinChapter() - 1) / static_cast<float>(Logic::GetLevelsPerChapter());
  chapters.Show(static_cast<size_t>(count));
  for (int chapter = 1; chapter <= count; chapter++) {
    ProgressState own = state;
    if (state == ProgressState::Current && chapter != current)
      own = chapter < current ? ProgressState::Completed : ProgressState::Future;
    chapters[static_cast<size_t>(chapter - 1)].Setup(chapter, share, own, state != ProgressState::Future,
                                                     onChapterClicked);
  }
}

void TheLibraryBookProgressDisplay::ToggleChapterSelected(int selected) {
  for (int chapter = 1; chapter <= count; chapter++)
    chapters[static_cast<size_t>(chapter - 1)].ToggleChapterSelected(chapter == selected);
}

void TheLibraryBookProgressElement::Describe(Members<TheLibraryBookProgressElement>& m) {
  using E = TheLibraryBookProgressElement;
  m.field("button", &E::button)
      .field("highlight", &E::highlight)
      .field("darkOverlay", &E::darkOverlay)
      .field("checkMark", &E::checkMark)
      .field("progress", &E::progress)
      .field("numeral", &E::numeral);
}
REGISTER(TheLibraryBookProgressElement, Component);
REGISTER(TheLibraryBookProgressDisplay, Component);
