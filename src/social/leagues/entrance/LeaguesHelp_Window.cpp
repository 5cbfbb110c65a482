#include "ui/windows/WGWindow.h"

// How it all works. Also for those who haven't been there yet.
class LeaguesHelp_Window : public WGWindow {};
REGISTER(LeaguesHelp_Window, WGWindow);
