#pragma once

#include "ui/lists/PanePageDisplay.h"
#include "ui/windows/WGWindow.h"

// How the game is played, page by page.
class WGHowToPlayPopup : public WGWindow {
 public:
  void OpenToPageIndex(int index);  // a window that still waits for its turn begins there

  static void Describe(Members<WGHowToPlayPopup>& m);

 protected:
  void Start() override { OpenToPageIndex(first); }

  Ref<PanePageDisplay> pageDisplay;

 private:
  int first = 0;
};
