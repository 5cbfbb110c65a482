#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"

// Shows one of several pages, with a dot for each page or "03/12" when there are many, and arrows to its neighbours.
// With more pages than page objects the owner fills its one page anew whenever the index changes.
class PanePageDisplay : public Component {
 public:
  Callback<int> pageIndexChanged;

  int NumPages() const { return numPages >= 0 ? numPages : static_cast<int>(pages.size()); }
  void SetNumPages(int count) { numPages = count; }  // -1: as many as there are page objects
  int CurrentPageIndex() const { return currentPageIndex; }
  void Load(std::vector<Ref<SceneObject>> newPages);
  // Clamped to the existing pages. Does nothing when that page is shown already, unless forced.
  void SetToPage(int index, bool force = false);
  void PageLeft() { SetToPage(currentPageIndex - 1); }
  void PageRight() { SetToPage(currentPageIndex + 1); }

  static void Describe(Members<PanePageDisplay>& m);

 private:
  void Created() override;
  void Enabled() override;
  void CreatePageDots();
  bool ShowsNumbers() const { return pageNumbering && NumPages() > maxPageDots; }

  int maxPageDots = 4;
  std::string pageDot = "ui/PageDot";
  Ref<SceneObject> dotGrid;
  Ref<Button> buttonLeft, buttonRight;
  std::vector<Ref<SceneObject>> pages;
  Ref<Text> pageNumbering;
  bool refreshOnEnable = true;  // begins with the first page whenever it appears
  bool hideControls = false;    // while there is only one page

  int numPages = -1;
  int currentPageIndex = 0;
  std::vector<Ref<Button>> pageDots;
};
