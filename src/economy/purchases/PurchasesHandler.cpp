/*
 * Turns a finished payment into goods, statistics and tracking events. A payment is matched with
 * the purchase in memory or with the stored record, and rebuilt from the catalogue if neither
 * fits. Then listeners may change it, the player is rewarded, the purchase is registered, and the
 * state is saved before others hear of it. The order matters, as several steps read values that
 * later ones overwrite.
 */
#include "economy/purchases/PurchasesHandler.h"

#include "core/app/AppConfigs.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/purchases/PurchaseProxy.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "net/Rewards.h"
#include "player/Player.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"

namespace {
void Report(const PurchaseModel& purchase) {
  // The event is an object of its own, so the fields set below stay out of "Purchase_Info".
  Json product = Json::Object({{"product_id", purchase.internalId}}), event = Json::Object(product.Members());
  TrackerManager& tracker = App::Tracker();
  tracker.TrackCharge(Decimal(purchase.salePrice),
                      Json::Object({{"product_id", purchase.internalId}, {"Purchase_Info", product}}));
  event.Set("Price", purchase.salePrice);
  event.Set("Purchase Point", EnumNames::Of(purchase.trackerPurchasePoint));
  for (auto& [name, value] : purchase.trackingInfo) event.Set(name, value);
  tracker.Track(Events::TRANSACTION, event);
  // Relies on RegisterPurchase having raised numPurchase already; before that, a first purchase
  // would still count 0.
  if (App::Player().numPurchase == 1) tracker.Track(Events::FIRST_PURCHASE);
}
}  // namespace

// Only the listeners for one-time purchases are joined here, not those for subscriptions.
void PurchasesHandler::AwakeLogic() {
  App::Purchases().purchases.success.Add(this, &PurchasesHandler::OnPurchaseComplete);
  App::Purchases().purchases.error.Add(this, &PurchasesHandler::OnPurchaseFailed);
}

void PurchasesHandler::OnPurchaseComplete(const NativePurchase& paid) {
  // The platform may report the same payment more than once, for instance when the history is
  // queried. A token in the granted list has had its goods.
  if (InAppPurchasesManager::IsGranted(paid.token)) return;
  InAppPurchasesManager& manager = App::Purchases();
  Player& player = App::Player();
  std::string id = App::Configuration().storeConfig.GetId(paid.sku);
  Log::Info("PurchasesHandler.OnPurchaseComplete :: " + id);

  std::optional<PurchaseModel> purchase;
  if (const PurchaseModel* current = manager.CurrentPurchase())
    purchase = *current;
  else
    purchase = InAppPurchasesManager::DeserializeCurrentPurchaseFromPrefs();
  // A record of some other product doesn't count: its rewards belong to a different payment.
  bool isRecorded = purchase && purchase->internalId == id;
  // Without a matching record, a payment that isn't consumable only restores the removal of ads
  // and is not registered again. A consumable one is still owed its goods, so it goes on with a
  // rebuilt model.
  if (!isRecorded) {
    // The platform's store tells of these at every start.
    if (!paid.isConsumable) return player.SetRemovedAds(true);
    Log::Error("PurchasesHandler: currentPurchase was null and was not recovered, attempting reconstruction");
    purchase = PackagesManager::Rebuild(id);
    PurchaseProxy::SetPurchasePoint(TrackerPurchasePoints::Unknown);
  }

  // Taken before rewarding and registering, since these change the values.
  purchase->prePurchaseUserInfo = {player.totalPurchased, player.Credits()};
  onProcessPurchase.Run(*purchase);
  Rewards::RewardPlayerPurchase(*purchase);
  RegisterPurchase(*purchase);
  // After a rebuild the record is left alone, as it may describe another purchase.
  if (isRecorded) manager.ClearPurchaseFromPrefs();
  // Remembered only after the reward, so a token in the list stands for goods that were given.
  if (paid.isConsumable) InAppPurchasesManager::SetGranted(paid.token, true);
  player.SaveState();

  AfterPurchase::Run();
  // Of an earlier run's purchase nobody shows how it arrives.
  if (!InAppPurchasesManager::inPurchaseIntent) CurrencyController::HandleBalanceChanged();
  onPurchaseCompleted.Run(*purchase);
}

void PurchasesHandler::OnPurchaseFailed(const NativePurchase& payment) {
  const PurchaseModel* purchase = App::Purchases().CurrentPurchase();
  // Without a purchase started in this run there is nothing to report, so listeners hear nothing.
  if (!purchase) return;
  std::string report = FormatText("Failed purchase: {0} Original Error Message: {1}", EnumNames::Of(payment.errorCode),
                                  payment.rawError);
  if (payment.errorCode == NativePurchaseErrorCode::User_Cancelled)
    Log::Info(report);
  else
    D::LogClientError("NA", DFilters::Default, report);
  // Listeners get a copy, so one that starts a new purchase doesn't change the model under the
  // others.
  onPurchaseFailure.Run(PurchaseModel(*purchase));
}

void PurchasesHandler::RegisterPurchase(const PurchaseModel& purchase) {
  Player& player = App::Player();
  float price = purchase.salePrice;
  // Kept before the next line may replace it, because samePurchases is settled by comparing both.
  std::string dearestBefore(Strings::Trim(player.maxItemPurchased));
  // At an equal price the earlier item stays. This has to precede the raising of maxPurchasePrice
  // below, or no item would ever count as dearer.
  if (player.maxPurchasePrice < price) player.maxItemPurchased = purchase.internalId;
  player.lastItemPurchased = purchase.internalId;
  player.lastItemPrice = price;
  player.lastPurchase = DateTimeCheat::UtcNow();
  player.totalPurchased += price;
  // Counted in cents and rounded, since a float price such as 4.99 can lie slightly below its
  // value and would lose a cent if cut off.
  player.totalRevenue += static_cast<int>(std::lround(price * 100));
  float average = player.transactionsAverageAmount, count = static_cast<float>(player.numPurchase);
  // Uses the count before this purchase: an average of 4 over 2 purchases and a price of 10 give
  // (4 * 2 + 10) / 3 = 6. Hence numPurchase goes up only afterwards.
  player.transactionsAverageAmount = average == 0 ? price : (average * count + price) / (count + 1);
  player.numPurchase++;
  player.maxPurchasePrice = std::max(player.maxPurchasePrice, price);
  if (dearestBefore.empty())
    player.samePurchases = true;
  else if (dearestBefore != player.maxItemPurchased)
    player.samePurchases = false;

  const MetaGameBehavior& title = App::Title();
  if (GameEcon::IsEnabledAndLevelMet(title.PlayerLevel(), App::GetGameEcon().extraReqPostPurchaseLvl))
    player.Properties().levelsPlayedPostPurchase = 0;
  // Either the title grants this with every purchase, or the id itself contains "remove".
  if (title.PurchasesAlwaysRemoveAds() || PackagesManager::IsNonConsumable(purchase.internalId))
    player.SetRemovedAds(true);
  Report(purchase);
}

REGISTER(PurchasesHandler, Component);
