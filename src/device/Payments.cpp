/*
 * Plays a store in which nothing is charged. A purchase is checked against the network, the
 * catalogue and the book, then put to the player on a sheet; what they choose writes the book and
 * queues a message. The listener is never called straight from a request: Tell queues, and a frame
 * hook hands out, so an answer comes after the call that asked for it. The book is read from
 * Phone's "payments" for each request and written back before success is told, so that no copy in
 * memory can differ from it.
 */
#include "device/Payments.h"

#include <algorithm>
#include <cmath>

#include "device/Device.h"
#include "device/Phone.h"
#include "engine/app/Frame.h"
#include "engine/log/Guard.h"
#include "engine/net/Proof.h"
#include "engine/storage/Resources.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Format.h"

// Holds for one payment. Finish sets it back to Success as it reads it, so a script sets it anew
// before each purchase that should end otherwise.
Payments::Answer Payments::next = Answer::Success;

namespace {
using Phone::Words;

// Empty until Init. Messages handed out before that are dropped, not kept for later.
Payments::Listener listener;
std::vector<std::pair<std::string, std::string>> messages;
// Set by Answer::Late and told after the next consumption that succeeds, whatever its product. It
// lives in memory alone; the purchase itself is in the book already.
Json late;  // a purchase of which the game is still to be told

void Tell(const std::string& message, const std::string& text) { messages.emplace_back(message, text); }
void Fail(const std::string& code) { Tell("PurchaseFailed", Json::Object({{"errorCode", code}}).Write()); }

// The queue is emptied before the first message is told. What the listener asks for meanwhile goes
// into a fresh queue for a later call, and cannot disturb the one that is being walked through.
void Deliver() {
  for (auto& [message, text] : std::exchange(messages, {}))
    Guard([&] {
      if (listener) listener(message, text);
    });
}
const Frame::Hook delivery(Frame::Step::Events, Deliver);

// Each app has its catalogue.
struct Product {
  // An empty sku marks a product that Find did not find.
  std::string app, sku;
  Json entry;

  bool IsSubscription() const { return entry["type"].AsText() == "Subscription"; }
  std::string Title() const { return entry[Words("en", "es")].AsText(); }
  // The catalogue's number is never converted. The device's culture decides just how it is
  // written, so 4.99 stays 4.99 under another currency's sign.
  double Dollars() const { return entry["sale_price"].AsDouble(); }
  // Ends with a space, since the note about charging is put right behind it. A subscription whose
  // period is not "month" is described as weekly.
  std::string Renewal() const {
    if (!IsSubscription()) return "";
    if (entry["period"].AsText() != "month")
      return Words("Each week until you cancel. ", "Cada semana hasta que canceles. ");
    return FormatText(Words("{0} for the first month. Each month until you cancel. ",
                            "{0} el primer mes. Cada mes hasta que canceles. "),
                      FormatNumber(entry["initial"].AsDouble(), "C2", Culture::Device()));
  }
  std::string Price() const { return FormatNumber(Dollars(), "C2", Culture::Device()); }
};

// The catalogue is gathered at the first call and kept from then on. A sku that two titles share
// belongs to the one read first, as try_emplace leaves an existing entry alone.
Product Find(const std::string& sku) {
  static const std::map<std::string, Product> products = [] {
    std::map<std::string, Product> all;
    for (const std::string& title : Resources::Folders("game")) {
      std::string config = "game/" + title + "/config/";
      // A title without a store has nothing to add, and its application settings are not read.
      if (!Resources::Has(config + "Store")) continue;
      std::string app = Resources::Json(config + "Application")["freeAndroid"]["packageName"].AsText();
      Json store = Resources::Json(config + "Store");
      for (auto& [kind, packages] : store["packages"].Members())
        for (const Json& package : packages.Items())
          all.try_emplace(package["sku"].AsText(), Product{app, package["sku"].AsText(), package});
    }
    return all;
  }();
  auto found = products.find(sku);
  return found == products.end() ? Product() : found->second;
}

// Told from the sign, as the culture is asked for nothing else here. A sign with neither € nor £
// in it counts as dollars.
std::string Currency() {
  std::string_view sign = Culture::Device().currency;
  return sign.find("€") != sign.npos ? "EUR" : sign.find("£") != sign.npos ? "GBP" : "USD";
}

// A purchase as the game gets it. The same one reads the same each time.
Json Purchase(const Json& entry) {
  // A new object is built from the members, so that what is removed and added below does not reach
  // the book. For a subscription the token also gets a proof over token and product,
  // "token-1000-3" becoming "token-1000-3." and the proof; it fits that pair alone.
  Json purchase = Json::Object(entry.Members());
  purchase.Remove("consumed");
  // Written before the fields below are set, so it holds neither signature nor proof, but the
  // token as the book has it.
  std::string original = purchase.Write();
  purchase.Set("signature", "stand-in");
  purchase.Set("originalJson", original);
  // Tickets are shown to the game server, whose settings know the same key.
  if (const std::string token = entry["purchaseToken"].AsText(); entry["type"].AsText() == "subs")
    purchase.Set("purchaseToken", token + "." + Proof::Of(token + " " + entry["productId"].AsText(), "development"));
  return purchase;
}

// Money is not lost with the battery either.
void Keep(std::vector<Json> book) { Phone::Remember("payments", Json::Array(std::move(book)), true); }

// Milliseconds since the start of 1970 in UTC. Rounding keeps a fraction such as 1.4999999 seconds
// from losing a millisecond.
int64_t Now() { return std::llround((DeviceClock::UtcNow() - DateTime(1970, 1, 1)).TotalSeconds() * 1000); }

// An entry is never taken out of the book. Consuming marks it, and from then on it no longer
// counts as owned.
bool IsOwned(const Json& entry, const std::string& sku) {
  return entry["productId"].AsText() == sku && !entry["consumed"].AsBool();
}

// Puts a purchase in the book and returns it as the game gets it. Earlier entries of the same
// product are marked as consumed first, so that one at most is owned and ConsumeProduct finds the
// right one.
Json Pay(const Product& product, const std::string& payload) {
  std::vector<Json> book = Phone::RecallList("payments");
  for (Json& entry : book)
    if (IsOwned(entry, product.sku)) entry.Set("consumed", true);  // a subscription that has ended
  int64_t time = Now();
  // The book never shrinks, so its size tells apart two orders of the same millisecond: at time
  // 1000 with two entries in the book, the order is "1000-3".
  std::string order = std::to_string(time) + "-" + std::to_string(book.size() + 1);
  book.push_back(Json::Object({{"packageName", product.app},
                               {"orderId", order},
                               {"productId", product.sku},
                               {"developerPayload", payload},
                               {"type", product.IsSubscription() ? "subs" : "inapp"},
                               {"purchaseTime", time},
                               {"purchaseState", 0},
                               {"purchaseToken", "token-" + order},
                               {"consumed", false}}));
  // Keep takes a copy, so the book can still be read below. It comes before the return because the
  // caller may tell the game at once.
  Keep(book);
  return Purchase(book.back());
}

// Runs when the player has agreed. Success, Silent and Late put the purchase in the book; the
// other answers leave it untouched.
void Finish(const Product& product, const std::string& payload) {
  switch (std::exchange(Payments::next, Payments::Answer::Success)) {
    case Payments::Answer::Success:
      return Tell("PurchaseSucceeded", Pay(product, payload).Write());
    case Payments::Answer::Silent:
      return void(Pay(product, payload));
    case Payments::Answer::Late:
      return void(late = Pay(product, payload));
    case Payments::Answer::Cancel:
      return Fail("-1005");
    case Payments::Answer::Error:
      return Fail("-1001");
    // JSON that breaks off in the middle, to try how the game takes an answer it cannot read.
    case Payments::Answer::Nonsense:
      return Tell("PurchaseSucceeded", "{\"productId\": [");
    case Payments::Answer::Unknown:
      return Tell("PurchaseSucceeded", Json::Object({{"productId", "nobody_sells_this"}}).Write());
  }
}

// Only the game server knows when a subscription ends, and the game sells none that runs. So this one only keeps a
// player from paying twice because the first answer was lost.
bool MayBeBought(const Json& entry, const std::string& sku) {
  // A day is 86,400,000 ms. A subscription bought 23 hours ago still refuses a second payment, one
  // bought 25 hours ago does not. Anything else that is owned refuses it until it is consumed.
  bool isOld = Now() - entry["purchaseTime"].AsInteger() > 24 * 60 * 60 * 1000;
  return !IsOwned(entry, sku) || (entry["type"].AsText() == "subs" && isOld);
}
}  // namespace

// The key is not used. The message waits in the queue, so the game hears it after Init has
// returned.
void Payments::Init(const std::string&, Listener heard) {
  listener = std::move(heard);
  Tell("BillingSupported", "");
}

// Refusals come before the sheet, in this order: no network, unknown product, already owned. With
// no network an unknown product therefore gives "-1001", not "-1002".
void Payments::PurchaseProduct(const std::string& sku, const std::string& payload) {
  Product product = Find(sku);
  if (!Device::HasNetwork()) return Fail("-1001");
  if (product.sku.empty()) return Fail("-1002");
  for (const Json& entry : Phone::RecallList("payments"))
    if (!MayBeBought(entry, sku)) return Fail("-1006");
  std::string text = product.Renewal() + Words("Nothing is charged here.", "Aquí no se cobra nada.");
  // The sheet outlives this call, so the buy choice holds copies of product and payload. Cancel
  // stands last because the back key takes the last choice, and so ends in "-1005" too.
  Phone::Show({.title = product.Title(),
               .text = text,
               .choices = {{"buy", Words("Buy", "Comprar"), [=] { Finish(product, payload); }},
                           {"cancel", Words("Cancel", "Cancelar"), [] { Fail("-1005"); }}},
               .aside = product.Price()});
}

void Payments::Subscribe(const std::string& sku, const std::string& payload) { PurchaseProduct(sku, payload); }

// The book is written before the game hears that it worked, so a purchase that was told as
// consumed is not found as owned after a restart.
void Payments::ConsumeProduct(const std::string& sku) {
  std::vector<Json> book = Phone::RecallList("payments");
  auto entry = std::ranges::find_if(book, [&](const Json& entry) { return IsOwned(entry, sku); });
  if (entry == book.end()) return Tell("ConsumePurchaseFailed", "not owned: " + sku);
  entry->Set("consumed", true);
  Keep(book);
  Tell("ConsumePurchaseSucceeded", Purchase(*entry).Write());
  // The game has had the chance to find this purchase in the book by now and hears of it a second
  // time. The exchange empties `late`, so that it is told once.
  if (!late.IsNull()) Tell("PurchaseSucceeded", std::exchange(late, {}).Write());
}

// Products that the catalogue does not know are left out without a word. The type comes from the
// catalogue, whichever of the two lists named the product. The micros are millionths, rounded
// because 4.99 has no exact binary form: it gives 4990000.
void Payments::QueryInventory(const std::vector<std::string>& products, const std::vector<std::string>& subscriptions) {
  if (!Device::HasNetwork()) return Tell("queryInventoryFailed", "no connection");
  Json known = Json::Array();
  for (auto* list : {&products, &subscriptions})
    for (const std::string& sku : *list)
      if (Product product = Find(sku); !product.sku.empty())
        known.Add(Json::Object({{"productId", sku},
                                {"title", product.Title()},
                                {"description", product.Title()},
                                {"type", product.IsSubscription() ? "subs" : "inapp"},
                                {"price", product.Price()},
                                {"price_currency_code", Currency()},
                                {"price_amount_micros", std::llround(product.Dollars() * 1e6)}}));
  Tell("QueryInventorySucceeded", known.Write());
}

// Needs no network, as the book lies on the device. Purchases that ended Silent or Late turn up
// here, which is how the game can find them.
void Payments::QueryHistory() {
  Json owned = Json::Array();
  for (const Json& entry : Phone::RecallList("payments"))
    if (!entry["consumed"].AsBool()) owned.Add(Purchase(entry));
  Tell("QueryHistorySucceeded", owned.Write());
}
