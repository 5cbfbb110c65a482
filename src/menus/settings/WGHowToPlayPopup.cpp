#include "ui/windows/WGWindowManager.h"

// How the game is played, page by page.
class WGHowToPlayPopup : public WGWindow {};
REGISTER(WGHowToPlayPopup, WGWindow);
