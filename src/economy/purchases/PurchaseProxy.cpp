/*
 * Completes a purchase with the platform's product data and passes it to InAppPurchasesManager,
 * which refuses until it is initialized. The caller's model itself is changed, even if that
 * refusal follows.
 */
#include "economy/purchases/PurchaseProxy.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "tracking/TrackerManager.h"
#include "tracking/TrackingComponent.h"

bool PurchaseProxy::Purchase(PurchaseModel& purchase) {
  const ProductDetails* product = App::Configuration().storeConfig.GetProductByInternalId(purchase.internalId);
  if (!product) {
    Log::Error("not for sale: " + purchase.internalId);
    return false;
  }
  purchase.sku = product->sku;
  purchase.isSubscription = product->productType == ProductType::Subscription;
  // A point that the caller has already set wins over the current one.
  if (purchase.trackerPurchasePoint == TrackerPurchasePoints::Unknown)
    purchase.trackerPurchasePoint = currentPurchasePoint;

  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::Transaction);
  if (!App::Purchases().Purchase(purchase)) return false;
  // Tracked only once the payment was really handed over.
  App::Tracker().Track("Purchase Intent", Json::Object({{"sku", purchase.internalId}}));
  return true;
}
