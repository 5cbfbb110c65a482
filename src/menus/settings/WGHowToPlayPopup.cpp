#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "menus/WGConnectionlessPopupButton.h"
#include "ui/windows/WGWindowManager.h"

// How the game is played, page by page.
class WGHowToPlayPopup : public WGWindow {};
REGISTER(WGHowToPlayPopup, WGWindow);

static const PopupAction opens(WGConnectionlessType::HOW_TO_PLAY,
                               [] { App::Title().ShowPaneMonolith("WGHowToPlayPopup", false); });
