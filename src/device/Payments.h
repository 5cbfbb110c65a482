#pragma once

#include <functional>
#include <string>
#include <vector>

// The platform's store, as its billing plugin offers it. Nothing is charged here. What was paid is in its book before
// the game hears of it, and stays there as owned until the game consumes it.
namespace Payments {
// Answers come in a later frame, each as a message with one text:
//   BillingSupported, QueryInventorySucceeded (products), queryInventoryFailed (a reason),
//   QueryHistorySucceeded (purchases not consumed), PurchaseSucceeded (a purchase), PurchaseFailed ({"errorCode": …}),
//   ConsumePurchaseSucceeded (a purchase), ConsumePurchaseFailed (a reason)
using Listener = std::function<void(const std::string& message, const std::string& text)>;

void Init(const std::string& key, Listener listener);
void PurchaseProduct(const std::string& sku, const std::string& payload = {});
void Subscribe(const std::string& sku, const std::string& payload = {});
void ConsumeProduct(const std::string& sku);
void QueryInventory(const std::vector<std::string>& products, const std::vector<std::string>& subscriptions = {});
void QueryHistory();

// How the next payment ends once the player has agreed; scripts try them. Silent: paid, but the game is not told.
// Late: it is told only after it has found that in the book.
enum class Answer { Success, Cancel, Error, Silent, Late, Nonsense, Unknown };
extern Answer next;
}  // namespace Payments
