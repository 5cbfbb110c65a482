#pragma once

#include "books/earned/TheLibraryBooksEarnedScreen.h"
#include "books/earned/WGChapterSelectLevelItem.h"

// A chapter from near by: its levels, and the way into the one to be played.
class TheLibraryBookProgressPopup : public MRFWindow {
 public:
  void DisplayBookProgress(int bookIndex, int chapter, Action onClosed);
  void SetupGridItem(WGChapterSelectLevelItem& item, int index);

  static void Describe(Members<TheLibraryBookProgressPopup>& m);

 private:
  void Play();
  void Leave();

  Ref<RecyclingList> levels;
  Ref<TheLibraryBooksEarnedGridItem> bookDisplay;
  int currentBookIndex = 0, currentChapterNumber = 1;
  Action onClosedCallback;
};
