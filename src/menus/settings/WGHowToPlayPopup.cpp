#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/lists/PanePageDisplay.h"
#include "ui/windows/WGWindowManager.h"

// How the game is played, page by page.
class WGHowToPlayPopup : public WGWindow {
 public:
  // A window that still waits for its turn begins there.
  void OpenToPageIndex(int index) {
    first = index;
    if (pageDisplay) pageDisplay->SetToPage(first);
  }
  static void Describe(Members<WGHowToPlayPopup>& m) { m.field("pageDisplay", &WGHowToPlayPopup::pageDisplay); }

 private:
  void Start() override { OpenToPageIndex(first); }

  Ref<PanePageDisplay> pageDisplay;
  int first = 0;
};
REGISTER(WGHowToPlayPopup, WGWindow);

static WGHowToPlayPopup* Open() { return App::Title().ShowPaneMonolith<WGHowToPlayPopup>(false); }
static const PopupAction opensHelp(WGConnectionlessType::HOW_TO_PLAY, [] { Open(); });
static const PopupAction opensSecond(WGConnectionlessType::HOW_TO_PLAY_2, [] {
  if (WGHowToPlayPopup* pages = Open()) pages->OpenToPageIndex(1);
});
