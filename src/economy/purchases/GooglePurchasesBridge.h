#pragma once

#include <deque>
#include <set>

#include "core/PluginObserverManager.h"
#include "economy/purchases/NativePurchase.h"
#include "engine/objects/Ref.h"
#include "engine/values/Json.h"

class InAppPurchasesManager;

// Talks with the platform's store. What was paid is first given to the player and kept, then consumed: until it is, the
// store tells of it at each start.
class GooglePurchasesBridge : public Tracked, public PluginObserver {
 public:
  explicit GooglePurchasesBridge(InAppPurchasesManager& manager) : manager(manager) {}
  void Init(const std::string& key);  // later ones count for nothing

  Type GetType() const override { return Type::PurchaseBridge; }
  std::string PluginName() const override { return "Google Play Store"; }
  std::string ErrorMessage() const override;
  bool IsWorking() const override;
  bool IsInitialized() const override { return initialized; }

 private:
  void Hear(const std::string& message, const std::string& text);
  void OnPurchaseSucceeded(const Json& paid);
  void OnPurchaseFailed(const std::string& error);
  void OnHistory(const Json& unconsumed);
  void GoOnWithHistory();
  bool Settle(const NativePurchase& paid);

  InAppPurchasesManager& manager;
  bool initialized = false;
  std::deque<NativePurchase> pending;  // of the history
  std::set<std::string> settled;       // tokens of this run: the phone may tell late of what the history has told
};
