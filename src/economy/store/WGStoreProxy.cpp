#include "economy/store/WGStoreProxy.h"

#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "offers/WGStarterPackController.h"
#include "ui/Localization.h"

void WGStoreProxy::OfferCoins(TrackerPurchasePoints point, const Decimal& price) {
  PurchaseProxy::SetPurchasePoint(point);
  if (WGStarterPackController::FeatureRelevant())
    return WGStarterPackController::Show(TrackerPurchasePoints::StarterPackOOCFlow);
  auto* store = App::Title().ShowPaneMonolith<WGStoreProxy>(false);
  if (!store) return;
  store->message->text = FormatText(
      Localization::Localize("coins_missing", "{0} more and it's yours!\n\nFinish the chapter to earn coins."),
      FormatNumber(price - CurrencyController::GetBalance(), App::GetGameEcon().numberFormatInt));
}

void WGStoreProxy::Describe(Members<WGStoreProxy>& m) { m.field("message", &WGStoreProxy::message); }
REGISTER(WGStoreProxy, WGWindow);
