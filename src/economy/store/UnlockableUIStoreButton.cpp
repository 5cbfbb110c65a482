/*
 * Shows the store's card in the lobby once the player meets the level from the economy settings,
 * and opens the store on a tap, with Lobby_Store noted as the point where purchases begin.
 */
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "economy/store/WGStoreProxy.h"
#include "ui/widgets/WGUnlockableUIElement.h"

// The lobby's card for the store.
class UnlockableUIStoreButton : public WGUnlockableUIElement {
  bool FeatureHidden() const override {
    return !GameEcon::IsEnabledAndLevelMet(App::Title().PlayerLevel(), App::GetGameEcon().storeButtonDisplayLevel);
  }
  void OnClickUnlocked() override { WGStoreProxy::Open(TrackerPurchasePoints::Lobby_Store); }
};
REGISTER(UnlockableUIStoreButton, WGUnlockableUIElement);
