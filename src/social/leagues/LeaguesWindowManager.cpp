#include "social/leagues/LeaguesWindowManager.h"

REGISTER(LeaguesWindow, MRFWindow);
REGISTER(LeaguesWindowManager, WindowQueue);
