#pragma once

#include "ui/windows/MRFWindowManager.h"

// The base of small messages that do not interrupt the game.
class WGFlyoutWindow : public MRFWindow {};

// They come one after the other, whatever window is open.
class WGFlyoutManager : public MRFWindowManager<WGFlyoutManager> {
  std::string_view MyWindowType() const override { return "WGFlyoutWindow"; }
};
