#include "books/earned/TheLibraryBookProgressDisplay.h"

#include "books/ChapterBookLogic.h"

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
  int count = Logic::GetChaptersFromBook(bookIndex + 1), current = Logic::GetCurrentChapter();
  if (chapters.empty()) chapters.push_back(chapter);
  while (static_cast<int>(chapters.size()) < count)
    chapters.push_back(
        chapter->object->Instantiate(chapter->object->Parent())->Get<TheLibraryBookProgressElement>());
  for (int i = 0; i < static_cast<int>(chapters.size()); i++) {
    auto& each = *chapters[static_cast<size_t>(i)];
    each.object->SetActive(i < count);
    ProgressState own = state;
    if (state == ProgressState::Current && i + 1 != current)
      own = i + 1 < current ? ProgressState::Completed : ProgressState::Future;
    float share = static_cast<float>(Logic::GetLevelWithinChapter() - 1) /
                  static_cast<float>(Logic::GetLevelsPerChapter());
    if (i < count) each.Setup(i + 1, share, own, state != ProgressState::Future, onChapterClicked);
  }
}

void TheLibraryBookProgressDisplay::ToggleChapterSelected(int selected) {
  for (size_t i = 0; i < chapters.size(); i++)
    chapters[i]->ToggleChapterSelected(static_cast<int>(i) + 1 == selected);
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
