#include "social/leagues/LeaguesWindowManager.h"

class LeaguesFlyoutWindow : public MRFWindow {};

REGISTER(LeaguesWindow, MRFWindow);
REGISTER(LeaguesWindowManager, WindowQueue);
REGISTER(LeaguesFlyoutWindow, MRFWindow);
REGISTER(LeaguesFlyoutManager, WindowQueue);
