#include "economy/store/WGStoreProxy.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/GameStoreManager.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"

static const PopupAction store(WGConnectionlessType::STORE, [] {
  bool inLevel = App::Title().GetActiveSceneType() == SceneType::Game;
  WGStoreProxy::Open(inLevel ? TrackerPurchasePoints::Game_Store : TrackerPurchasePoints::Lobby_Store);
});

void WGStoreProxy::Open(TrackerPurchasePoints point, bool next) {
  if (App::Title().IsLoadingScene()) return;  // an offer has only closed because its scene goes
  PurchaseProxy::SetPurchasePoint(point);
  App::Title().ShowPaneMonolith<WGStoreProxy>(next);
}

void WGStoreProxy::OfferCoins(TrackerPurchasePoints point) {
  PurchaseProxy::SetPurchasePoint(point);
  bool offered = false;
  CoinsMissing::Run(offered);
  if (!offered) Open(point);
}

// By now whoever has queued this has said what comes after it. In the store itself there is nowhere to go.
void WGStoreProxy::Start() {
  if (!GameStoreManager::IsOpen()) return GameStoreManager::ShowStore({}, {this, &WGStoreProxy::OnCloseCallback});
  CloseWindow();
  onClose();
}

void WGStoreProxy::OnCloseCallback(bool purchased) {
  CloseWindow();
  NotificationCenter::PostNotification(this, "OnWGStoreClosed");
  App::Title().DoStoreCloseVideoLogic(purchased);
  std::exchange(onClose, {})();
}

REGISTER(WGStoreProxy, WGWindow);
