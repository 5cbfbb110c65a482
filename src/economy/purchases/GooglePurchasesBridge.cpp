/*
 * Receives the messages of the platform's billing and passes payments on to the purchases manager.
 * Once billing is supported it asks for the history, queues the usable entries and works through
 * them one consumption at a time; a fresh purchase goes through the same Settle. The answer to a
 * consumption, good or bad, restarts the queue.
 */
#include "economy/purchases/GooglePurchasesBridge.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "device/Payments.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "engine/storage/Store.h"

namespace {
using Code = NativePurchaseErrorCode;

Code CodeOf(const std::string& error) {
  constexpr std::pair<const char*, Code> codes[] = {{"-1000", Code::Error_Base},
                                                    {"-1001", Code::Remote_Exception},
                                                    {"-1002", Code::Bad_Response},
                                                    {"-1003", Code::Verification_Failed},
                                                    {"-1004", Code::Send_Intent_Failed},
                                                    {"-1005", Code::User_Cancelled},
                                                    {"-1006", Code::Unkown_Purchase_Response},
                                                    {"-1007", Code::Missing_Token}};
  // Looks for the number anywhere in the text, so a longer message with -1005 in it still gives
  // User_Cancelled.
  for (auto& [part, code] : codes)
    if (error.find(part) != error.npos) return code;
  return Code::Unknown;
}

// Without a token for a payment that cannot be told from others, or for what the title doesn't sell.
NativePurchase BuildPurchase(const Json& told) {
  std::string sku = told["productId"].AsText(), token = told["purchaseToken"].AsText();
  const ProductDetails* product = App::Configuration().storeConfig.GetProductBySku(sku);
  // The callers tell good from bad by errorCode alone, so an unknown product and a missing token
  // both have to set it here.
  if (!product || token.empty())
    return {.sku = sku, .errorCode = Code::Bad_Response, .rawError = "StoreConfig No Internal Id for SKU:" + sku};
  return {.sku = sku,
          .token = token,
          .isSubscription = product->productType == ProductType::Subscription,
          .isConsumable = product->productType == ProductType::Consumable};
}

Json Parse(const std::string& text) {
  Json value;
  Json::Parse(text, value);
  return value;
}
}  // namespace

void GooglePurchasesBridge::Init(const std::string& key) {
  // An empty key leaves initialized unset, so a later call with a key can still start the store.
  if (initialized || key.empty()) return;
  initialized = true;
  Payments::Init(key, Callback<const std::string&, const std::string&>(this, &GooglePurchasesBridge::Hear));
}

void GooglePurchasesBridge::Hear(const std::string& message, const std::string& text) {
  if (message == "BillingSupported") {
    // This is the manager's flag, which IsWorking asks for; the bridge's own says only that Init
    // has run.
    manager.initialized = true;
    Payments::QueryHistory();
  } else if (message == "QueryInventorySucceeded") {
    InAppPurchasesManager::TakePrices(Parse(text));
  } else if (message == "queryInventoryFailed") {
    Log::Info("GooglePurchasesBridge.queryInventoryFailedEvent(). Error: " + text);
  } else if (message == "QueryHistorySucceeded") {
    OnHistory(Parse(text));
  } else if (message == "PurchaseSucceeded") {
    OnPurchaseSucceeded(Parse(text));
  } else if (message == "PurchaseFailed") {
    OnPurchaseFailed(Parse(text)["errorCode"].ToText());
  } else if (message == "ConsumePurchaseSucceeded") {
    const std::string token = Parse(text)["purchaseToken"].AsText();
    // Remembered only after the store has confirmed. A token whose consumption failed stays out
    // and can be settled again.
    settled.insert(token);
    InAppPurchasesManager::SetGranted(token, false);
    GoOnWithHistory();
  } else if (message == "ConsumePurchaseFailed") {
    GoOnWithHistory();  // the next start tries it again
  }
}

void GooglePurchasesBridge::OnPurchaseSucceeded(const Json& paid) {
  NativePurchase payment = BuildPurchase(paid);
  if (payment.errorCode == Code::Not_An_Error)
    Settle(payment);
  else
    manager.Notify(false, payment);
}

// The store doesn't say whether it was a subscription.
void GooglePurchasesBridge::OnPurchaseFailed(const std::string& error) {
  // Notifies twice, once for each kind, so that whoever waits for either hears of the failure.
  for (bool subscription : {false, true})
    manager.Notify(false, {.isSubscription = subscription, .errorCode = CodeOf(error), .rawError = error});
}

void GooglePurchasesBridge::OnHistory(const Json& unconsumed) {
  for (const Json& paid : unconsumed.Items()) {
    NativePurchase payment = BuildPurchase(paid);
    // A bad entry is logged and left out, so it doesn't hold up the rest.
    if (payment.errorCode == Code::Not_An_Error)
      pending.push_back(payment);
    else
      Log::Error(payment.rawError);
  }
  GoOnWithHistory();
}

// One after the other: the answer to a consumption goes on with the next one.
void GooglePurchasesBridge::GoOnWithHistory() {
  while (!pending.empty()) {
    NativePurchase payment = pending.front();
    pending.pop_front();
    // Stops only when a consumption was asked for. With A already settled and B and C new, A is
    // passed over, B is sent, and C waits for the answer to B.
    if (Settle(payment)) return;
  }
}

// Whatever the player gets is on the disk before the store forgets the payment. True when it has been asked to.
bool GooglePurchasesBridge::Settle(const NativePurchase& paid) {
  // The same payment can arrive both as a purchase and from the history; without this it could be
  // granted twice.
  if (settled.contains(paid.token)) return false;
  manager.Notify(true, paid);
  Store::Settle();
  // A payment that was not granted, or whose grant could not be saved, is not consumed. The store
  // then keeps it, and false lets the queue go on.
  if (!InAppPurchasesManager::IsGranted(paid.token) || Store::WhyUnsaved() != Store::Trouble::None) return false;
  Payments::ConsumeProduct(paid.sku);
  return true;
}

bool GooglePurchasesBridge::IsWorking() const { return manager.Initialized(); }

std::string GooglePurchasesBridge::ErrorMessage() const {
  if (!initialized) return "Not initialized!";
  return IsWorking() ? "Bridge working correctly." : "Failed to query the inventory, service not working.";
}
