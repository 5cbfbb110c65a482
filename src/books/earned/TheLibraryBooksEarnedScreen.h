#pragma once

#include "books/earned/TheLibraryBookProgressDisplay.h"
#include "books/library/LibraryBookDisplay.h"
#include "engine/controls/RecyclingList.h"
#include "ui/windows/MRFWindow.h"

// A book of levels, with the library book that it has brought or will bring.
class TheLibraryBooksEarnedGridItem : public Component {
 public:
  using Clicked = Callback<int, int>;  // the book's index, and a chapter

  void SetupGridItem(int bookIndex, Clicked clicked);
  void ToggleChapterSelected(int chapter) { progress->ToggleChapterSelected(chapter); }

  static void Describe(Members<TheLibraryBooksEarnedGridItem>& m);

 private:
  void ScrollCellIndex(int index);

  Ref<SceneObject> mysteryBook;
  Ref<LibraryBookDisplay> book;
  Ref<TheLibraryBookProgressDisplay> progress;
  Ref<Button> viewButton;
  Ref<Text> name, levels;
};

// All books of levels that the player has finished, the present one, and some that are still a mystery.
class TheLibraryBooksEarnedScreen : public MRFWindow {
 public:
  void DisplayBooksEarned(Action onClose);
  void SetupEntry(TheLibraryBooksEarnedGridItem& item, int index);

  static void Describe(Members<TheLibraryBooksEarnedScreen>& m);

 private:
  void Enabled() override;
  void OnGridItemBookClicked(int bookIndex, int chapter);
  void Leave();
  void OpenLibrary();

  static constexpr int booksBeyondEarned = 6;
  int startingBookIndex = 0;
  Ref<RecyclingList> list;
  Ref<Button> libraryButton;
  Action onCloseCallback;
};
