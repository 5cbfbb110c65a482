#pragma once

#include "ui/windows/WGWindow.h"

// A game of luck that somebody has won: its window pays a prize.
class BonusGameWindow : public WGWindow {
 public:
  std::string trackEventSource;  // what it was won for, for analytics
  Action OnRewarded;             // the prize is the player's
};
