#include "offers/WGOfferPopup.h"

#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreController.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

void WGOfferPopup::Start() {
  auto offer = Offer();
  if (!offer) return CloseWindow();
  description->text =
      FormatText(Words(), FormatNumber(offer->Credits(), App::GetGameEcon().numberFormatInt), offer->LocalPrice());
  price->text = offer->LocalPrice();
  usualPrice->text = FormatText(Localization::Localize("worth_x", "Worth {0}"),
                                PackagesManager::GetUsualPack(offer->internalId).LocalPrice());
  buyButton->onConnectionClick = {this, &WGOfferPopup::OnClickBuy};
  timeLeft->RunTo(EndsAt(), {this, &WGOfferPopup::CloseWindow});
}

void WGOfferPopup::OnClickBuy(bool connected) {
  if (!connected) return GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
  auto offer = Offer();
  if (!offer) return CloseWindow();
  buyButton->interactable = false;
  timeLeft->Stop();  // whoever pays in time gets it
  WGStoreController* store = WGStoreController::Instance();
  PurchasesHandler::onPurchaseCompleted.Add({this, [this, id = offer->internalId](const PurchaseModel& purchase) {
                                               if (purchase.internalId == id) ShowCoins(purchase.Credits());
                                             }});
  store->onStorePurchaseFailed = {this, &WGOfferPopup::OnPurchaseFailed};
  store->Purchase(*offer);
}

// The player has the coins by now; the counter only catches up.
void WGOfferPopup::ShowCoins(const Decimal& bought) {
  Decimal now = CurrencyController::GetBalance();
  coins->onComplete = {this, &WGOfferPopup::CloseWindow};
  coins->Play(now - bought, now);
}

void WGOfferPopup::OnPurchaseFailed(Message message) { GiveWayTo(WGMessagePopup::Show(std::move(message), true)); }

void WGOfferPopup::Disabled() {
  if (WGStoreController::InstanceExists()) WGStoreController::Instance()->onStorePurchaseFailed = {};
  WGWindow::Disabled();
}

void WGOfferPopup::Describe(Members<WGOfferPopup>& m) {
  using P = WGOfferPopup;
  m.field("description", &P::description)
      .field("price", &P::price)
      .field("usualPrice", &P::usualPrice)
      .field("buyButton", &P::buyButton)
      .field("timeLeft", &P::timeLeft)
      .field("coins", &P::coins);
}
REGISTER(WGOfferPopup, WGWindow);
