#include "events/piggy/PiggyBank.h"

#include "core/time/DateTimeCheat.h"
#include "core/time/MRFDateTime.h"
#include "economy/GameEcon.h"
#include "economy/Knob.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/purchases/PurchasesHandler.h"
#include "engine/storage/Store.h"
#include "events/WordGameEventsController.h"
#include "phone/LocalNotificationsPlugin.h"
#include "player/StorageManager.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"

namespace {
constexpr const char *recordKey = "pbEventData", *nextStartKey = "pbNextReceive";

// One for each kind of buyer.
struct Offer {
  const char *package, *name, *key, *event;
};
constexpr Offer offers[] = {{"id_piggy_bank_nonbuyer", "Non-Buyer ", "non", Events::PIGGY_NONBUYER},
                            {"id_piggy_bank_lapse1", "Lapsed1 ", "l1", Events::PIGGY_LAPSE1},
                            {"id_piggy_bank_lapse2", "Lapsed2 ", "l2", Events::PIGGY_LAPSE2},
                            {"id_piggy_bank_lapse3", "Lapsed3 ", "l3", Events::PIGGY_LAPSE3}};

const Offer* Find(const PurchaseModel& purchase) {
  auto offer = std::ranges::find(offers, purchase.internalId, &Offer::package);
  return offer == std::end(offers) ? nullptr : offer;
}

// Where the server says nothing sensible, the title's own value counts.
int Tuned(const Offer& offer, const std::string& name) {
  int value = 0;
  for (const Json& section : {App::Storage().GetKnobs().GetOwn("word_gameplay"), App::GetGameEcon().GetGameplayKnobs()})
    KnobValue::Parse(KnobValue::Find(section, "pb_iap/" + std::string(offer.key) + "/" + name), value);
  return value;
}

// Also one whose sale is over: it may have been paid in time.
PiggyBank Kept() {
  Json stored;
  if (!Json::Parse(Store::GetText(recordKey), stored)) return {};
  PiggyBank bank;
  Field<PiggyBank>::Read(stored, bank, {});
  if (bank.IsFull()) bank.end = MRFDateTime::Parse(stored["pbExpireTime"].AsText(), DateTime());
  return bank.target > 0 && bank.coins > 0 ? bank : PiggyBank();
}

bool IsSold(const PiggyBank& bank, const PurchaseModel& purchase) {
  return bank.IsFull() && bank.packageID == purchase.internalId;
}

// The catalogue does not know what is in a bank. When its record is lost too, as on a new phone, the usual amount is.
void PutInContents(PurchaseModel& purchase) {
  const Offer* offer = Find(purchase);
  if (!offer || !purchase.ContainsInstruction(PurchaseCommands::Resumed)) return;
  PiggyBank bank = Kept();
  if (!IsSold(bank, purchase)) bank = PiggyBank::New(PiggyBank::Buyer(offer - offers), PiggyBank::Low);
  purchase.rewards = bank.Package().rewards;
}

void EndBought(const PurchaseModel& purchase) {
  const Offer* offer = Find(purchase);
  if (!offer) return;
  App::Tracker().Track(offer->event, {});
  PiggyBank bank = Kept();
  if (!IsSold(bank, purchase)) return;
  TimeSpan pause = PiggyBank::NextStart() - bank.end;
  PiggyBank::SetNextStart(DateTimeCheat::UtcNow() + pause);
  PiggyBank::Remove();
  LocalNotificationsPlugin::KillNotification(NotificationType::PB_REMINDER);
  WordGameEventsController::OnEventHandlerProgress();
}

const bool bankListens = [] {
  PurchasesHandler::onProcessPurchase.Add(PutInContents);
  PurchasesHandler::onPurchaseCompleted.Add(EndBought);
  return true;
}();
}  // namespace

PiggyBank PiggyBank::Current() {
  PiggyBank bank = Kept();
  return bank.IsFull() && bank.end < DateTimeCheat::UtcNow() ? PiggyBank() : bank;
}

PiggyBank PiggyBank::New(Buyer buyer, Stage stage) {
  constexpr std::pair<const char*, const char*> stages[] = {{"Low", "g/l"}, {"Mid", "g/m"}, {"High", "g/h"}};
  const Offer& offer = offers[buyer];
  PiggyBank bank;
  bank.packageID = offer.package;
  bank.packageName = std::string(offer.name) + stages[stage].first;
  bank.coins = Tuned(offer, "c");
  bank.pears = Tuned(offer, stages[stage].second);
  bank.usualCents = Tuned(offer, "u_p");
  bank.discount = Tuned(offer, "d_pc");
  return bank;
}

void PiggyBank::Save() const { Store::SetText(recordKey, Field<PiggyBank>::Write(*this).Write()); }

PurchaseModel PiggyBank::Package() const {
  PurchaseModel package(PackagesManager::GetPackageById(packageID));
  package.AddReward("credits", coins);
  package.AddReward("golden_currency", pears);
  return package;
}

void PiggyBank::Remove() { Store::SetText(recordKey, ""); }

DateTime PiggyBank::NextStart() { return MRFDateTime::Parse(Store::GetText(nextStartKey), DateTime()); }
void PiggyBank::SetNextStart(const DateTime& time) { Store::SetText(nextStartKey, time.ToText()); }

void PiggyBank::Describe(Members<PiggyBank>& m) {
  m.field("pbCurrencyGained", &PiggyBank::gained)
      .field("pbCurrencyPending", &PiggyBank::pending)
      .field("pbCurrencyTarget", &PiggyBank::target)
      .field("pbExpireTime", &PiggyBank::end)
      .field("pbPackageID", &PiggyBank::packageID)
      .field("pbCoinReward", &PiggyBank::coins)
      .field("pbGoldReward", &PiggyBank::pears)
      .field("pbPriceUsual", &PiggyBank::usualCents)
      .field("pbDiscount", &PiggyBank::discount)
      .field("pbPackageName", &PiggyBank::packageName)
      .field("pbIsTriggered", &PiggyBank::isTriggered);
}
