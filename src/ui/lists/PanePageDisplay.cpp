/*
 * Shows one of several pages and keeps the arrows and either dots or a page number in step with
 * it. Taps on dots, Load and enabling all lead to SetToPage, which first brings the dots up to
 * date, then limits the index, updates the controls and reports the page through pageIndexChanged.
 */
#include "ui/lists/PanePageDisplay.h"

#include "engine/objects/Templates.h"
#include "engine/values/Format.h"

void PanePageDisplay::Created() {
  if (buttonLeft) buttonLeft->clicked.Add(this, &PanePageDisplay::PageLeft);
  if (buttonRight) buttonRight->clicked.Add(this, &PanePageDisplay::PageRight);
  CreatePageDots();
}

void PanePageDisplay::Enabled() {
  // With refreshOnEnable the display returns to its first page each time.
  if (refreshOnEnable) SetToPage(0, true);
}

void PanePageDisplay::Load(std::vector<Ref<SceneObject>> newPages) {
  pages = std::move(newPages);
  SetToPage(0, true);
}

void PanePageDisplay::CreatePageDots() {
  if (pages.empty()) return;
  bool numbers = ShowsNumbers();
  if (pageNumbering) pageNumbering->object->SetActive(numbers);
  if (dotGrid) dotGrid->SetActive(!numbers);
  if (numbers || !dotGrid) return;

  int count = NumPages();
  const SceneObject* dot = Templates::Load(pageDot);
  // Counting starts at the dots already there, so repeated calls add only what is lacking. Dots
  // beyond the page count are kept and hidden below.
  for (int i = static_cast<int>(pageDots.size()); dot && i < count; i++) {
    pageDots.push_back(dot->Instantiate(dotGrid.get())->Get<Button>());
    if (pageDots.back()) pageDots.back()->clicked.Add({this, [this, i] { SetToPage(i); }});
  }
  // With hideControls a single page shows neither dots nor arrows.
  bool alone = hideControls && count == 1;
  for (int i = 0; i < static_cast<int>(pageDots.size()); i++)
    if (pageDots[i]) pageDots[i]->object->SetActive(i < count && !alone);
  for (auto& arrow : {buttonLeft, buttonRight})
    if (arrow && hideControls) arrow->object->SetActive(!alone);
}

void PanePageDisplay::SetToPage(int index, bool force) {
  CreatePageDots();
  int count = NumPages();
  // With four pages, index 9 becomes 3 and -1 becomes 0. A count of 0 gives -1, which turns both
  // arrows off and is also what pageIndexChanged receives.
  int next = std::min(std::max(index, 0), count - 1);
  // Load and Enabled force the update, because the index can be the same while the pages behind it
  // are new.
  if (next == currentPageIndex && !force) return;
  currentPageIndex = next;

  if (ShowsNumbers()) {
    // The third of twelve pages reads "03/12". In this mode the page objects are not switched
    // here, so showing the content is left to whoever pageIndexChanged reaches.
    pageNumbering->text = FormatText("{0:D2}/{1:D2}", next + 1, count);
  } else {
    for (int i = 0; i < std::min(count, static_cast<int>(pages.size())); i++)
      if (pages[i]) pages[i]->SetActive(i == next);
    // The dot of the present page cannot be tapped.
    for (int i = 0; i < std::min(count, static_cast<int>(pageDots.size())); i++)
      if (pageDots[i]) pageDots[i]->interactable = i != next;
  }
  if (buttonLeft) buttonLeft->interactable = next > 0;
  if (buttonRight) buttonRight->interactable = next < count - 1;
  pageIndexChanged(next);
}

void PanePageDisplay::Describe(Members<PanePageDisplay>& m) {
  m.field("maxPageDots", &PanePageDisplay::maxPageDots)
      .field("pageDot", &PanePageDisplay::pageDot)
      .field("dotGrid", &PanePageDisplay::dotGrid)
      .field("buttonLeft", &PanePageDisplay::buttonLeft)
      .field("buttonRight", &PanePageDisplay::buttonRight)
      .field("pages", &PanePageDisplay::pages)
      .field("pageNumbering", &PanePageDisplay::pageNumbering)
      .field("refreshOnEnable", &PanePageDisplay::refreshOnEnable)
      .field("hideControls", &PanePageDisplay::hideControls)
      .handler("PageLeft", &PanePageDisplay::PageLeft)
      .handler("PageRight", &PanePageDisplay::PageRight);
}
REGISTER(PanePageDisplay, Component);
