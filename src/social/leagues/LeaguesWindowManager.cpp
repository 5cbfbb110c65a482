/*
 * Gives leagues windows their common ways out: on to another window, to the offline message, or to
 * an offer of coins and back again. It also registers the window and queue classes.
 */
#include "social/leagues/LeaguesWindowManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/WGStoreProxy.h"
#include "ui/windows/WGFlyoutManager.h"
#include "ui/windows/WGMessagePopup.h"

// The next window is queued before this one closes, so that it is already waiting when the queue
// becomes free.
void LeaguesWindow::GoOnTo(const std::string& windowClass) {
  if (LeaguesWindowManager* windows = LeaguesWindowManager::Instance()) windows->ShowPaneMonolith(windowClass, true);
  CloseWindow();
}
void LeaguesWindow::SayOffline() {
  CloseWindow();
  WGMessagePopup::ShowInternetRequired();
}
void LeaguesWindow::OfferCoins(TrackerPurchasePoints point) {
  WGStoreProxy::OfferCoins(point);
  CloseWindow();
  App::Title().ShowPaneMonolith(Class().name, false);
}

// Adds nothing of its own; it exists to be registered under a name of its own.
class LeaguesFlyoutWindow : public WGFlyoutWindow {};

REGISTER(LeaguesWindow, MRFWindow);
REGISTER(LeaguesWindowManager, WindowQueue);
REGISTER(LeaguesFlyoutWindow, WGFlyoutWindow);
REGISTER(LeaguesFlyoutManager, WindowQueue);
