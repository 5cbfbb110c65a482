/*
 * Initializes the purchases manager with the configured key, then queues the price query, whose
 * skus are read from the configuration only when it runs.
 */
#include "economy/purchases/PurchasesComponent.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/time/AsyncExecution.h"
#include "economy/purchases/InAppPurchasesManager.h"

void PurchasesComponent::InitializeOnMainThread() {
  Log::Info("InitPurchasing!");
  App::Purchases().Init(App::Configuration().appConfig.Key("googlePlayKey").value_or(""));
  if (AsyncExecution* later = AsyncExecution::Instance())
    later->Async([] { InAppPurchasesManager::QueryInventory(App::Configuration().storeConfig.GetSkus()); }, 1);
}
