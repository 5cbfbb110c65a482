#include "social/leagues/LeaguesWindowManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/WGStoreProxy.h"
#include "ui/windows/WGMessagePopup.h"

void LeaguesWindow::SayOffline() {
  CloseWindow();
  WGMessagePopup::ShowInternetRequired();
}
void LeaguesWindow::OfferCoins(TrackerPurchasePoints point) {
  WGStoreProxy::OfferCoins(point);
  CloseWindow();
  App::Title().ShowPaneMonolith(Class().name, false);
}

class LeaguesFlyoutWindow : public MRFWindow {};

REGISTER(LeaguesWindow, MRFWindow);
REGISTER(LeaguesWindowManager, WindowQueue);
REGISTER(LeaguesFlyoutWindow, MRFWindow);
REGISTER(LeaguesFlyoutManager, WindowQueue);
