#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "ui/windows/MRFWindowManager.h"

// The base of the windows that open before the hill.
class LeaguesWindow : public MRFWindow {
 protected:
  void GoOnTo(const std::string& windowClass);   // which takes this one's place
  void SayOffline();                             // and that nothing can be done here without a connection
  void OfferCoins(TrackerPurchasePoints point);  // for a price that the player can't pay; then this window is back
};

class LeaguesWindowManager : public MRFWindowManager<LeaguesWindowManager> {
  std::string_view MyWindowType() const override { return "LeaguesWindow"; }
};

// What lies over one of them: a question, or another face to choose.
class LeaguesFlyoutManager : public MRFWindowManager<LeaguesFlyoutManager> {
  std::string_view MyWindowType() const override { return "LeaguesFlyoutWindow"; }
};
