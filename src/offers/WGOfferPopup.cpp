/*
 * Shows a single pack at its offer price beside the usual one, until its time runs out. Start
 * fills the window from Offer, OnClickBuy begins the purchase, and the window closes after the
 * coin counter has run or gives way to a message on failure.
 */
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
  auto offered = Offer();
  if (!offered) return CloseWindow();
  pack = *offered;
  description->text =
      FormatText(Words(), FormatNumber(pack.Credits(), App::GetGameEcon().numberFormatInt), pack.LocalPrice());
  price->text = pack.LocalPrice();
  usualPrice->text = FormatText(Localization::Localize("worth_x", "Worth {0}"),
                                PackagesManager::GetUsualPack(pack.internalId).LocalPrice());
  buyButton->onConnectionClick = {this, &WGOfferPopup::OnClickBuy};
  // The window closes by itself when the offer ends.
  timeLeft->RunTo(EndsAt(), {this, &WGOfferPopup::CloseWindow});
}

void WGOfferPopup::OnClickBuy(bool connected) {
  if (!connected) return GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
  // Asked again, because the offer may have ended while the window was open.
  if (!Offer()) return CloseWindow();
  // Keeps a second tap from starting another purchase.
  buyButton->interactable = false;
  timeLeft->Stop();  // whoever pays in time gets it
  // Added before the purchase starts, so that its completion is not missed.
  PurchasesHandler::onPurchaseCompleted.Add(this, &WGOfferPopup::OnPurchaseCompleted);
  WGStoreController::Instance()->Purchase(pack, {this, &WGOfferPopup::OnPurchaseFailed});
}

// The player has the coins by now; the counter only catches up.
void WGOfferPopup::OnPurchaseCompleted(const PurchaseModel& purchase) {
  // The hook reports other purchases too.
  if (purchase.internalId != pack.internalId) return;
  Decimal now = CurrencyController::GetBalance();
  coins->onComplete = {this, &WGOfferPopup::CloseWindow};
  // With a balance of 1200 after buying 200 coins, the counter runs from 1000 to 1200.
  coins->Play(now - purchase.Credits(), now);
}

void WGOfferPopup::OnPurchaseFailed(Message message) { GiveWayTo(WGMessagePopup::Show(std::move(message), true)); }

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
