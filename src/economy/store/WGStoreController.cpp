/*
 * Sends packs from the store or a selling window to PurchaseProxy and brings the result back.
 * Purchase marks the pack with Store_Purchase, and the two handlers ignore purchases without that
 * mark. A success goes to the open GameStoreUI; a failure goes first to the callback given with
 * the purchase, then to the store, then to a popup.
 */
#include "economy/store/WGStoreController.h"

#include "core/MRFDebug.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/purchases/PurchaseProxy.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/GameStoreUI.h"
#include "economy/store/WGStoreProxy.h"
#include "ui/windows/WGMessagePopup.h"

void WGStoreController::Created() {
  // Outlives the scenes, so a result that arrives after the store has closed still finds its
  // handlers.
  object->Survive();
  PurchasesHandler::onPurchaseCompleted.Add(this, &WGStoreController::OnPurchaseCompleted);
  PurchasesHandler::onPurchaseFailure.Add(this, &WGStoreController::OnPurchaseFailure);
}

std::vector<PurchaseModel> WGStoreController::Retrieve(std::string_view kind) {
  std::vector<PurchaseModel> packs;
  for (const Json& package : PackagesManager::GetPackages(kind)) packs.emplace_back(package);
  return packs;
}

std::vector<PurchaseModel> WGStoreController::RetrievePurchasePacks() {
  auto packs = App::Title().FilterStoreCreditPacksPerGame(Retrieve("credits"));
  // Called for its effect, not its result: WGStoreItem later asks for the best price without
  // giving a list.
  PackagesManager::GetBestValuePackPrice(packs);
  return packs;
}

void WGStoreController::Purchase(PurchaseModel purchase, Callback<Message> onFailed) {
  // Replaces the callback of the purchase before, also with an empty one, so an earlier window is
  // not told about this failure.
  onStorePurchaseFailed = std::move(onFailed);
  purchase.AddInstruction(PurchaseCommands::Store_Purchase);
  if (PurchaseProxy::Purchase(purchase)) return NotificationCenter::PostNotification(this, "OnInAppPurchaseStarted");
  // A refusal by the proxy is reported as a missing connection, and before this method returns.
  HandlePurchaseFailed(WGMessagePopup::InternetRequired());
}

// Other purchases are the business of whoever has offered them.
void WGStoreController::OnPurchaseCompleted(const PurchaseModel& purchase) {
  if (!purchase.ContainsInstruction(PurchaseCommands::Store_Purchase)) return;
  MRFDebug::Log("store purchase completed: " + purchase.ToShortString(), "#43F799");
  if (GameStoreUI* store = GameStoreUI::Instance())
    store->DisplayPurchaseSuccess(purchase);
  else if (purchase.Credits() > 0)
    CurrencyController::HandleBalanceChanged();
}

void WGStoreController::OnPurchaseFailure(const PurchaseModel& purchase) {
  if (!purchase.ContainsInstruction(PurchaseCommands::Store_Purchase)) return;
  MRFDebug::Log("store purchase failed: " + purchase.ToShortString(), "#F220EB");
  HandlePurchaseFailed(WGMessagePopup::PurchaseFailed());
}

void WGStoreController::HandlePurchaseFailed(Message message) {
  if (onStorePurchaseFailed) return onStorePurchaseFailed(std::move(message));
  if (GameStoreUI* store = GameStoreUI::Instance()) return store->DisplayPurchaseFail(std::move(message));
  // The message needs at least one answer, and its first one becomes the way to the store. This
  // queues the proxy directly and not through Open, so the purchase point stays as it was.
  message.answers.front().chosen = [] {
    App::Title().ShowPaneMonolith<WGStoreProxy>(true);
    return true;
  };
  WGMessagePopup::Show(std::move(message));
}

REGISTER(WGStoreController, Component);
