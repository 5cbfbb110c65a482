/*
 * Carries a ticket from the store's payment to a record on the game server, and from there to
 * daily coins. A payment is first kept in an encrypted list, then reported until the server
 * answers with a matching record, and only then registered with the player. Records also arrive
 * through GetSubscription and CollectSubscription; all of them pass through TakeRecord, which
 * merges, saves and pays out a pending collection. The flag knowsRecords drives the asking: while
 * it is false, server responses lead to a new request. Windows learn the outcome through the hooks
 * of WGSubscriptionManager.
 */
#include "offers/SubscriptionHandler.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/time/DateTimeCheat.h"
#include "core/time/FrameSkipper.h"
#include "core/titles/GameBehavior.h"
#include "economy/Knob.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "economy/purchases/PurchasesHandler.h"
#include "engine/storage/Store.h"
#include "engine/values/Format.h"
#include "net/JsonApiRequester.h"
#include "phone/LocalNotificationsPlugin.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "tracking/TrackingComponent.h"

namespace {
using Ticket = WGSubscriptionManager::Ticket;
constexpr Ticket both[] = {Ticket::Golden, Ticket::Silver};

// Whatever differs between the two tickets stands here, with member pointers for the player's
// counters, so that the code below can treat both alike.
struct Kind {
  const char *id, *name;   // in the catalogue; in the server's answers
  const char* record;      // where it is kept
  const char* collecting;  // the time of the last collection, as it stood when the next one was asked for
  bool PlayerProperties::*active;
  int PlayerProperties::*paid, PlayerProperties::*trials;
};
// The entries must stand in the order of Ticket's values, because KindOf uses the value as an
// index.
constexpr Kind kinds[] = {{"id_golden_ticket_subscription", "golden", "current_subscriptions_gt", "collecting_gt",
                           &PlayerProperties::hasActiveSubscription, &PlayerProperties::numSubscriptionsPurchased,
                           &PlayerProperties::numTrialSubs},
                          {"id_silver_ticket_subscription", "silver", "current_subscriptions_st", "collecting_st",
                           &PlayerProperties::hasActiveSubscriptionSilver,
                           &PlayerProperties::numSubscriptionsPurchasedSilver, &PlayerProperties::numTrialSubsSilver}};
const Kind& KindOf(Ticket ticket) { return kinds[static_cast<size_t>(ticket)]; }

// Paid, but the server has made no record yet. They hold proofs of payment, as records do.
constexpr const char* unregisteredKey = "tickets_unregistered";
// Reads the list from storage on each call, so a change to the result is lost unless it goes back
// through Keep.
std::vector<Json> Unregistered() {
  Json all;
  Json::Parse(EncryptedStore::GetText(unregisteredKey), all);
  return all.Items();
}
void Keep(const std::vector<Json>& unregistered) {
  EncryptedStore::SetText(unregisteredKey, Json::Array(unregistered).Write());
}

std::string Path() { return "/api/subscriptions/" + UrlEscape(App::Player().id); }
bool HasServerId() { return App::Player().id != Player::noServerId && !App::Player().id.empty(); }

// Zero is taken; a negative or unreadable number leaves the old value in place.
void TakeCount(const Json& told, int& value) {
  int number;
  if (KnobValue::Parse(told, number) && number >= 0) value = number;
}
}  // namespace

// Goes from the SKU to the configured product and compares its internal id. A SKU that is not
// configured, or belongs to another product, gives none.
std::optional<Ticket> SubscriptionHandler::TicketOf(const std::string& sku) {
  const ProductDetails* product = App::Configuration().storeConfig.GetProductBySku(sku);
  for (Ticket ticket : both)
    if (product && product->internalId == KindOf(ticket).id) return ticket;
  return {};
}

const SubscriptionModel* SubscriptionHandler::GetCurrentModel(Ticket ticket) const {
  auto& record = records[Index(ticket)];
  return record ? &*record : nullptr;
}

void SubscriptionHandler::AwakeLogic() {
  App::Purchases().subscriptions.success.Add(this, &SubscriptionHandler::ProcessPurchase);
  App::Purchases().subscriptions.error.Add(this, &SubscriptionHandler::PurchaseFailed);
  for (Ticket ticket : both) {
    Json stored;
    // A record that is missing or cannot be parsed leaves its slot empty, which reads as a ticket
    // the player never had.
    if (!Json::Parse(EncryptedStore::GetText(KindOf(ticket).record), stored) || !stored.IsObject()) continue;
    SubscriptionModel& record = records[Index(ticket)].emplace();
    Field<SubscriptionModel>::Read(stored, record, {});
    // The flag is worked out again from the expiry time, since the ticket may have ended while the
    // game was closed.
    App::Player().Properties().*KindOf(ticket).active = record.IsActive();
  }
  // Tickets that ended before this moment do not count as ended during play in
  // UpdateNextSubscription.
  lastUpdated = DateTimeCheat::ServerNow();
  object->GetOrAdd<FrameSkipper>()->updateLogic = {this, &SubscriptionHandler::UpdateNextSubscription};
  for (const char* name : {"OnServerResponded", "OnServerImportResponded"}) NotificationCenter::AddObserver(this, name);
}

// Empty slots are skipped, not erased from storage, so whoever resets a record must delete its key
// too, as OnUnknown does.
void SubscriptionHandler::Save() const {
  for (Ticket ticket : both)
    if (auto& record = records[Index(ticket)])
      EncryptedStore::SetText(KindOf(ticket).record, Field<SubscriptionModel>::Write(*record).Write());
  WGSubscriptionManager::onChanged.Run();
}

// --- What the server knows

void SubscriptionHandler::OnServerResponded() {
  // Payments are reported even when the check below stops the request for records. This is also
  // how those get out that had to wait for a server id.
  ReportPurchases();
  if (TrackingComponent::LastIntent() == TrackingComponent::AppPauseIntent::Transaction) return;
  if (!knowsRecords || !knowsTerms) GetSubscription();
}

void SubscriptionHandler::GetSubscription() {
  constexpr int secondsUntilNextRequest = 30;
  DateTime now = DateTimeCheat::UtcNow();
  // Answers from the server may come in quick succession, and each can lead here. A clock that was
  // set back would make the difference negative, so in that case the request goes out at once.
  if (!HasServerId() || (now >= lastServerCall && (now - lastServerCall).TotalSeconds() < secondsUntilNextRequest))
    return;
  lastServerCall = now;
  App::ApiRequester().DoGet(Path(), {this, &SubscriptionHandler::OnGetSubscription},
                            {.parameters = Json::Object({{"platform", "android"}})});
}

void SubscriptionHandler::OnGetSubscription(const Json& reply) {
  lastUpdated = DateTimeCheat::ServerNow();
  if (!reply["success"].AsBool()) return;
  // Must be set before the loop, because OnUnknown may clear it again to have the server asked
  // once more.
  knowsRecords = reply["subscriptions"].IsObject();
  for (Ticket ticket : both) {
    TakeTerms(reply[KindOf(ticket).name], ticket);
    TakeHistory(reply["subscriptions"][KindOf(ticket).name], ticket);
  }
}

void SubscriptionHandler::TakeTerms(const Json& told, Ticket ticket) {
  if (!told.IsObject()) return;
  TakeCount(told["coins"], terms[Index(ticket)].dailyCoins);
  TakeCount(told["gems"], dailyGems);
  TakeCount(told["trial"]["android"]["days"], terms[Index(ticket)].freeTrialDays);
  if (ticket == Ticket::Silver) KnobValue::Parse(told["unlock_level"], silverUnlockLevel);
  if (float points; ticket == Ticket::Golden && KnobValue::Parse(told["points"], points) && points >= 1)
    pointMultiplier = points;
  // The terms of one ticket are enough to stop asking for them.
  knowsTerms = true;
}

void SubscriptionHandler::TakeHistory(const Json& told, Ticket ticket) {
  if (!told.IsObject()) return;
  PlayerProperties& player = App::Player().Properties();
  TakeCount(told["non_trial_count"], player.*KindOf(ticket).paid);
  TakeCount(told["trial_count"], player.*KindOf(ticket).trials);
  // Only a key that is present and null says that the server has no such ticket; a missing key
  // falls through to TakeRecord.
  if (told.Has("active") && told["active"].IsNull()) return OnUnknown(ticket);
  if (TakeRecord(told["active"])) WGSubscriptionManager::collectResult.Run(true);
}

// The server may have lost the ticket, or the player now plays on another progression. What was paid on this device is
// reported again, as long as the phone's store knows it.
void SubscriptionHandler::OnUnknown(Ticket ticket) {
  auto& record = records[Index(ticket)];
  if (!record) return;
  // Works in two passes. The first empties the token and asks the store for its history; with the
  // token gone, ProcessPurchase no longer takes the payment for a known one and reports it again.
  // If the server still answers null after that, the token is found empty and the record is
  // dropped.
  if (std::exchange(record->token, {}).empty()) {
    record.reset();
    EncryptedStore::Delete(KindOf(ticket).record);
  } else {
    knowsRecords = false;  // the next answer tells whether that has helped
    InAppPurchasesManager::QueryHistory();
  }
  Save();
}

bool SubscriptionHandler::TakeRecord(const Json& told) {
  // Parsed on its own first, only to learn from the SKU which ticket this is.
  SubscriptionModel fresh;
  fresh.ParseJsonDic(told);
  std::optional<Ticket> ticket = TicketOf(fresh.packageName);
  if (!ticket) return false;
  auto& record = records[Index(*ticket)];
  if (!record) record.emplace();
  double collected = record->collectedAt;
  // Parsed over the existing record, so fields the server leaves out keep their values, and so
  // does the token, which is not read from answers.
  record->ParseJsonDic(told);
  record->collectedAt = std::max(collected, record->collectedAt);  // a server that has lost its state pays no day twice
  Save();

  // Whichever answer is the first to tell that this device has collected the day's coins brings them.
  const char* collecting = KindOf(*ticket).collecting;
  double collectedHere = told["collected_here_at"].AsDouble(record->collectedAt);
  // The key exists only while a collection is pending and holds the previous collection time. If
  // it holds 1000 and the answer says 90000, the coins are due; if the answer still says 1000, the
  // key stays for a later answer.
  if (!Store::Has(collecting) || collectedHere <= std::atof(Store::GetText(collecting).c_str())) return false;
  // Deleted before the coins are credited, so a second answer with the same news pays nothing.
  Store::Delete(collecting);
  WGSubscriptionManager::Credit(*ticket);
  return true;
}

// One that ends while the game runs may have been renewed.
void SubscriptionHandler::UpdateNextSubscription() {
  // While an answer about the records is awaited, there is nothing to compare, and no further
  // request is started from here.
  if (!knowsRecords) return;
  std::vector<std::string> skus;
  bool ended = false;
  for (auto& record : records) {
    if (!record) continue;
    skus.push_back(record->packageName);
    // True only for a ticket that ran out after the last news. With an expiry at 5000 and news
    // from 4000, the check at 5001 finds it ended.
    ended |= !record->IsActive() && lastUpdated <= DateTime(1970, 1, 1).AddSeconds(record->expireAt);
  }
  if (!ended) return;
  // If GetSubscription holds back because it asked moments ago, the cleared flag lets a later
  // server response ask again.
  knowsRecords = false;
  // Moves past the expiry time, so the same ending is not found again on the next pass.
  lastUpdated = DateTimeCheat::ServerNow();
  GetSubscription();
  InAppPurchasesManager::QueryInventory(skus);
  WGSubscriptionManager::onChanged.Run();
}

// --- The coins of a day

void SubscriptionHandler::CollectSubscription(Ticket ticket) {
  const SubscriptionModel* record = GetCurrentModel(ticket);
  // A refusal is also told through the hook, so that whoever waits for the result hears of it.
  if (!record || !record->CanCollect()) return WGSubscriptionManager::collectResult.Run(false);
  // The server counts the day as soon as it hears of this, and the game may not live to get the answer.
  Store::SetText(KindOf(ticket).collecting, FormatText("{0}", record->collectedAt));
  // Written out before the request leaves; otherwise a crash could lose the mark by which
  // TakeRecord knows that coins are owed.
  Store::Flush();
  const std::string& sku = record->packageName;
  App::ApiRequester().DoPut(Path(), Json::Object({{"collect", true}, {"package_name", sku}, {"package", sku}}),
                            {this, [this](const Json& reply) {
                               lastUpdated = DateTimeCheat::ServerNow();
                               // TakeRecord is true only if it credited coins, so a good answer
                               // without a new collection time still reports false.
                               bool paid = reply["success"].AsBool() && TakeRecord(reply["subscription"]);
                               WGSubscriptionManager::collectResult.Run(paid);
                             }});
}

// --- Tickets that were bought

// The store's history names running tickets at each start.
void SubscriptionHandler::ProcessPurchase(const NativePurchase& paid) {
  std::string id = App::Configuration().storeConfig.GetId(paid.sku);
  Log::Info("SubscriptionHandler ProcessPurchase: " + id);
  // Earlier versions of the game have kept the order's name alone, without the proof behind it.
  auto isThis = [&](const std::string& token) {
    // The dot matters: a kept "A1" matches "A1.xyz" but not "A12.xyz". An empty token matches
    // nothing, which lets OnUnknown have a payment reported anew.
    return !token.empty() && (paid.token == token || paid.token.starts_with(token + "."));
  };
  for (auto& record : records)
    if (record && record->packageName == paid.sku && isThis(record->token))
      return WGSubscriptionManager::purchaseResult.Run(false);

  std::vector<Json> unregistered = Unregistered();
  auto known = std::ranges::find_if(unregistered, [&](const Json& each) { return isThis(each["token"].AsText()); });
  if (known != unregistered.end()) {
    // Only the token changes; the purchase stored with the entry stays.
    known->Set("token", paid.token);
  } else {
    InAppPurchasesManager& manager = App::Purchases();
    std::optional<PurchaseModel> purchase;
    // The purchase in memory comes first; after a restart only the stored copy can tell what was
    // being bought.
    if (const PurchaseModel* current = manager.CurrentPurchase())
      purchase = *current;
    else
      purchase = InAppPurchasesManager::DeserializeCurrentPurchaseFromPrefs();
    Json bought;  // none when the ticket was bought on another device
    // A pending purchase of something else is neither attached nor cleared.
    if (purchase && purchase->internalId == id) {
      purchase->prePurchaseUserInfo.totalPurchase = App::Player().totalPurchased;
      bought = Field<PurchaseModel>::Write(*purchase);
      manager.ClearPurchaseFromPrefs();
    }
    unregistered.push_back(Json::Object({{"token", paid.token}, {"sku", paid.sku}, {"purchase", bought}}));
  }
  // Must come before the report, which reads the list from storage.
  Keep(unregistered);
  ReportPurchases();
}

void SubscriptionHandler::PurchaseFailed(const NativePurchase&) { WGSubscriptionManager::purchaseResult.Run(false); }

void SubscriptionHandler::ReportPurchases() {
  if (!HasServerId()) return;
  for (const Json& each : Unregistered()) {
    const Json &sku = each["sku"], &token = each["token"];
    // The answer handler gets its own copy of the token, because the list it is read from is gone
    // by then.
    App::ApiRequester().DoPut(Path(), Json::Object({{"token", token}, {"package_name", sku}, {"package", sku}}),
                              {this, [this, token = token.AsText()](const Json& reply) { OnReported(token, reply); }});
  }
}

Routine SubscriptionHandler::ReportLater() {
  co_await RealSeconds{pause};
  ReportPurchases();
}

// Looks the entry up by token in a freshly read list, since several reports of one payment can be
// under way at once.
void SubscriptionHandler::OnReported(const std::string& token, const Json& reply) {
  std::vector<Json> unregistered = Unregistered();
  auto bought = std::ranges::find_if(unregistered, [&](const Json& each) { return each["token"].AsText() == token; });
  if (bought == unregistered.end()) return;  // an earlier answer has settled it
  const Json& record = reply["subscription"];
  // An answer about another SKU counts as a failure, and the entry stays in the list.
  if (!reply["success"].AsBool() || record["package_name"].AsText() != (*bought)["sku"].AsText()) {
    // The waits grow from 5 seconds to 10, 20 and so on, up to 600. Two failures in one round
    // double the wait twice.
    pause = std::clamp(pause * 2, 5.f, 600.f);
    // Drops a wait that is already running, so that failures do not pile up reports; the next one
    // sends the whole list anyway.
    StopRoutines();
    ReportLater();
    return;
  }
  pause = 0;
  // Copied out first, because erasing the entry makes the iterator invalid.
  Json purchase = (*bought)["purchase"];
  unregistered.erase(bought);
  // The entry leaves storage before the purchase is registered, so a late second answer finds
  // nothing and cannot count it twice.
  Keep(unregistered);
  Register(token, purchase, record);
}

void SubscriptionHandler::Register(const std::string& token, const Json& bought, const Json& told) {
  lastUpdated = DateTimeCheat::ServerNow();
  std::optional<Ticket> ticket = TicketOf(told["package_name"].AsText());
  if (!ticket) return;
  TakeRecord(told);
  // The slot is filled by now: TakeRecord finds the same ticket from the same SKU and creates the
  // record if there was none.
  SubscriptionModel& record = *records[Index(*ticket)];
  // The server's record carries no token that is read, so it is set here and needs a save of its
  // own. ProcessPurchase recognises the payment by it from now on.
  record.token = token;
  Save();

  Player& player = App::Player();
  PlayerProperties& properties = player.Properties();
  const Kind& kind = KindOf(*ticket);
  properties.*kind.active = true;
  (record.trial ? properties.*kind.trials : properties.*kind.paid)++;
  TicketBegins::Run(lastUpdated, TermsOf(*ticket).freeTrialDays);
  // Trials bring no revenue, and a ticket bought on another device has no purchase attached, so
  // neither is tracked or registered as one.
  if (bought.IsObject() && !record.trial) {
    PurchaseModel purchase;
    Field<PurchaseModel>::Read(bought, purchase, {});
    App::Tracker().Track(Events::SUBSCRIPTION_PURCHASE);
    std::string price = FormatText("{0}", purchase.salePrice);
    // The price is tracked as an event name without its point: 9.99 becomes "999".
    std::erase(price, '.');
    App::Tracker().Track(price);
    PurchasesHandler::RegisterPurchase(purchase);
  }
  LocalNotificationsPlugin::KillNotification(NotificationType::GT_FREE_TRIAL);
  if (App::Title().PurchasesAlwaysRemoveAds()) player.SetRemovedAds(true);
  WGSubscriptionManager::SetHasSubscribed(*ticket);
  player.SaveState();
  NotificationCenter::PostNotification(nullptr, "OnGoldenMultiplierUpdate");
  // Runs last, so that listeners find the record, the counters and the saved player already up to
  // date.
  WGSubscriptionManager::purchaseResult.Run(true);
}

void SubscriptionHandler::Describe(Members<SubscriptionHandler>& m) {
  m.handler("OnServerResponded", &SubscriptionHandler::OnServerResponded)
      .handler("OnServerImportResponded", &SubscriptionHandler::OnServerImportResponded);
}
REGISTER(SubscriptionHandler, Component);

static const UserProperties tickets([](Json& user) {
  SubscriptionHandler* handler = SubscriptionHandler::Instance();
  if (!handler) return;
  for (Ticket ticket : both) {
    std::string name = ticket == Ticket::Golden ? "Golden" : "Silver";
    const SubscriptionModel* record = handler->GetCurrentModel(ticket);
    bool active = record && record->IsActive(), trial = record && record->trial;
    // A running trial does not count as an active subscription here.
    user.Set(name + " Ticket Sub Active", active && !trial);
    // Goes by the count of trials, so a player who paid without a trial is still "Pending".
    bool never = App::Player().Properties().*KindOf(ticket).trials == 0;
    user.Set(name + " Ticket Trial", never ? "Pending" : active && trial ? "Active" : "Completed");
  }
});
