#include "menus/settings/WGHowToPlayPopup.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"

void WGHowToPlayPopup::OpenToPageIndex(int index) {
  first = index;
  if (pageDisplay) pageDisplay->SetToPage(first);
}

void WGHowToPlayPopup::Describe(Members<WGHowToPlayPopup>& m) {
  m.field("pageDisplay", &WGHowToPlayPopup::pageDisplay);
}
REGISTER(WGHowToPlayPopup, WGWindow);

static WGHowToPlayPopup* Open() { return App::Title().ShowPaneMonolith<WGHowToPlayPopup>(false); }
static const PopupAction opensHelp(WGConnectionlessType::HOW_TO_PLAY, [] { Open(); });
static const PopupAction opensSecond(WGConnectionlessType::HOW_TO_PLAY_2, [] {
  if (WGHowToPlayPopup* pages = Open()) pages->OpenToPageIndex(1);
});
