/*
 * Hands a purchase to the platform's payments and keeps a record of it until the goods have been
 * given. Purchase stores the model first and then calls Payments; the outcome returns through
 * Notify, which runs the listeners and ends the intent. A separate encrypted list of tokens tells
 * which payments have been rewarded already.
 */
#include "economy/purchases/InAppPurchasesManager.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/time/AsyncExecution.h"
#include "device/Payments.h"
#include "economy/purchases/PackagesManager.h"
#include "engine/storage/Store.h"
#include "player/PrefsSerializationManager.h"

namespace {
constexpr const char *unresolvedKey = "iap_unresolved", *grantedKey = "iap_granted";
}

void InAppPurchasesManager::QueryInventory(const std::vector<std::string>& skus) { Payments::QueryInventory(skus); }
void InAppPurchasesManager::QueryHistory() { Payments::QueryHistory(); }

bool InAppPurchasesManager::Purchase(const PurchaseModel& purchase) {
  Log::Info("InAppPurchasesManger.Purchase :: " + purchase.ToShortString());
  // Set before the check because Notify ends the intent on the failing path as well.
  inPurchaseIntent = true;
  if (!initialized) {
    Notify(false, {.errorCode = NativePurchaseErrorCode::Not_Initialized});
    Log::Error("InAppPurchasesManager not initialized, purchase failed.");
    return false;
  }
  currentPurchase = purchase;
  // The record is written and saved before the payment begins; the other way round, a payment
  // could exist with no model to match it.
  Store::SetText(unresolvedKey, Field<PurchaseModel>::Write(purchase).Write());
  PrefsSerializationManager::SavePrefs();
  purchase.isSubscription ? Payments::Subscribe(purchase.sku) : Payments::PurchaseProduct(purchase.sku);
  AskAgain();
  return true;
}

// The game stands still while the phone asks the player. Soon after that it should know how the payment went; where it
// doesn't, the phone's book tells.
void InAppPurchasesManager::AskAgain() {
  // The intent is tested when the call runs, not when it is queued, so a purchase that Notify has
  // ended by then causes no query.
  auto ask = [] {
    if (inPurchaseIntent) QueryHistory();
  };
  if (AsyncExecution* later = AsyncExecution::Instance()) later->Async(ask, 1);
}

std::optional<PurchaseModel> InAppPurchasesManager::DeserializeCurrentPurchaseFromPrefs() {
  std::string text = Store::GetText(unresolvedKey);
  // An empty text means that there is no record, so it returns without the warning that a damaged
  // one gets.
  if (text.empty()) return {};
  Json stored;
  if (!Json::Parse(text, stored) || !stored.IsObject()) {
    Log::Warning("InAppPurchasesManager: failed to deserialize '" + text + "'");
    return {};
  }
  PurchaseModel purchase;
  Field<PurchaseModel>::Read(stored, purchase, {});
  return purchase;
}

void InAppPurchasesManager::ClearPurchaseFromPrefs() {
  currentPurchase.reset();
  Store::SetText(unresolvedKey, "");
}

bool InAppPurchasesManager::IsGranted(const std::string& token) {
  auto granted = EncryptedStore::GetTexts(grantedKey);
  return std::ranges::find(granted, token) != granted.end();
}

void InAppPurchasesManager::SetGranted(const std::string& token, bool yes) {
  auto granted = EncryptedStore::GetTexts(grantedKey);
  // Erasing first keeps a token in the list at most once, however often it is granted.
  std::erase(granted, token);
  if (yes) granted.push_back(token);
  EncryptedStore::SetTexts(grantedKey, granted);
}

void InAppPurchasesManager::Notify(bool success, const NativePurchase& payment) {
  wasCancelled = payment.errorCode == NativePurchaseErrorCode::User_Cancelled;
  Listeners& listeners = payment.isSubscription ? subscriptions : purchases;
  (success ? listeners.success : listeners.error).Run(payment);
  // Cleared only after the listeners have run: PurchasesHandler reads it to tell a payment of this
  // run from an earlier one.
  inPurchaseIntent = false;
}

// Turns the platform's product ids into the game's own, since packages are looked up by those. A
// product that the configuration doesn't know is left out.
void InAppPurchasesManager::TakePrices(const Json& products) {
  Json prices = Json::Object();
  for (const Json& product : products.Items())
    if (std::string id = App::Configuration().storeConfig.GetId(product["productId"].AsText()); !id.empty())
      prices.Set(id, product["price"]);
  PackagesManager::UpdateCreditsFromStore(prices);
}
