/*
 * Tests what becomes of a payment: goods are given once, used-up products are consumed, and the
 * player's buying record is kept. Payments that an earlier run left behind are written into the
 * phone's book, and into the Store where needed, before Begin, because the start of the app is
 * when they are dealt with. Calling Begin twice on the same folder plays a restart. The last tests
 * cover goods that a title adds itself and the list of packages.
 */
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "device/Phone.h"
#include "economy/Goods.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/purchases/PurchasesHandler.h"
#include "net/Rewards.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
class PurchasesTest : public GameFixture {
 protected:
  // Options are global, so the folder set for this test is taken out again when it ends.
  PurchasesTest() { Options::current.data = folder.path; }
  ~PurchasesTest() override { Options::current.data.clear(); }

  // Paid in an earlier run that didn't hear of it.
  void Paid(const std::vector<std::string>& skus) {
    Json book;
    for (const std::string& sku : skus)
      book.Add(Json::Object({{"productId", sku}, {"purchaseToken", "token " + sku}, {"consumed", false}}));
    Phone::Remember("payments", book);
  }
  // Lists the products not yet consumed in the order of the book, each followed by a space.
  std::string Owned() {
    std::string owned;
    for (const Json& entry : Phone::RecallList("payments"))
      if (!entry["consumed"].AsBool()) owned += entry["productId"].AsText() + " ";
    return owned;
  }
};

TEST_F(PurchasesTest, WhatIsFoundPaidAtTheStartIsGivenOnce) {
  // Coins, offer and pet food are consumed. The ticket, the removal of adverts and the unknown
  // product stay in the book, so the second run meets them again and must not count them again.
  Paid({"golden_ticket", "coins_2900", "nobody_sells_this", "no_adverts", "offer_1", "pet_food_16"});
  int food = 0;
  for (int run = 0; run < 2; run++) {
    Begin("none");
    Player& player = App::Player();
    // The first run only notes the food, so that the second can show it hasn't grown; the amount
    // itself is checked after the loop.
    if (run == 0) food = player.Food();
    EXPECT_EQ(player.Credits(), 500 + 2900 + 2900);
    EXPECT_EQ(player.Food(), food);
    EXPECT_EQ(player.numPurchase, 3);
    EXPECT_TRUE(player.RemovedAds());
    EXPECT_EQ(Owned(), "golden_ticket nobody_sells_this no_adverts ");
  }
  EXPECT_EQ(food, Player::initialFood + 16);
}

TEST_F(PurchasesTest, GivenAlreadyIsOnlyConsumed) {
  Paid({"coins_2900"});
  Store::Open(folder.path / "device");
  // Stands for a run that gave the coins but ended before consuming them. The mark goes by the
  // purchase token, and it is dropped once the payment has been consumed.
  InAppPurchasesManager::SetGranted("token coins_2900", true);
  Store::Flush();
  Begin("none");
  EXPECT_EQ(App::Player().Credits(), 500);
  EXPECT_EQ(Owned(), "");
  EXPECT_FALSE(InAppPurchasesManager::IsGranted("token coins_2900"));
}

TEST_F(PurchasesTest, APurchaseUnderWayIsNotGivenForAnotherOne) {
  Paid({"gems_7"});
  Store::Open(folder.path / "device");
  std::string waiting = R"({"id": "id_credits10", "rewards": {"credits": 80000}})";
  Store::SetText("iap_unresolved", waiting);
  // Written out before Begin, so that the new run finds it in the folder.
  Store::Flush();
  Begin("none");
  EXPECT_EQ(App::Player().Credits(), 500);
  EXPECT_EQ(App::Player().Gems(), 14 + 7);
  // The waiting purchase is of another product, so the gems found paid neither settle it nor give
  // its 80000 credits.
  EXPECT_EQ(Store::GetText("iap_unresolved"), waiting);
}

// Games from before the store proved its orders have kept their names alone.
TEST_F(PurchasesTest, ATicketFromBeforeAnUpdateIsReportedWithItsProofAndCountsOnce) {
  FakeServer server([](const httplib::Request& request, httplib::Response& response) {
    // The token kept from before is a bare "order". Only a PUT that carries it followed by a dot,
    // with the proof behind, is accepted.
    bool isProved = request.method == "PUT" && request.body.find("order.") != std::string::npos;
    response.set_content(
        isProved ? R"({"success": true, "subscription": {"package_name": "golden_ticket"}})" : R"({"success": false})",
        "application/json");
  });
  Phone::Remember(
      "payments",
      Json::Array({Json::Object(
          {{"productId", "golden_ticket"}, {"type", "subs"}, {"purchaseToken", "order"}, {"consumed", false}})}));
  Store::Open(folder.path / "device");
  Store::SetText("player_id", "1");
  // The same ticket stands in the phone's book and in this list of tickets still to be reported,
  // yet it may count only once.
  EncryptedStore::SetText("tickets_unregistered", R"([{"token": "order", "sku": "golden_ticket"}])");
  Store::Flush();
  for (int run = 0; run < 2; run++) {
    Begin(server.url);
    // Gives the server time to answer before the results are read.
    Pass(1);
    EXPECT_EQ(App::Player().Properties().numSubscriptionsPurchased, 1);
    EXPECT_EQ(EncryptedStore::GetText("tickets_unregistered"), "[]");
  }
}

TEST_F(PurchasesTest, TheBuyerIsKnownByWhatWasPaid) {
  Begin("none");
  Player& player = App::Player();
  auto buy = [](const char* id) {
    PurchasesHandler::RegisterPurchase(PurchaseModel(PackagesManager::GetPackageById(id)));
  };
  buy("id_credits3");
  // Revenue is summed in whole cents, whereas the prices and the average are fractions: 499
  // against 4.99.
  EXPECT_EQ(player.totalRevenue, 499);
  EXPECT_FLOAT_EQ(player.transactionsAverageAmount, 4.99f);
  EXPECT_TRUE(player.samePurchases);
  buy("id_credits4");
  // The cheapest comes last, so that the last price and the highest one can't be mistaken for each
  // other.
  buy("id_credits1");
  EXPECT_EQ(player.totalRevenue, 499 + 999 + 99);
  EXPECT_EQ(player.maxItemPurchased, "id_credits4");
  EXPECT_FLOAT_EQ(player.maxPurchasePrice, 9.99f);
  EXPECT_FLOAT_EQ(player.lastItemPrice, 0.99f);
  EXPECT_FLOAT_EQ(player.transactionsAverageAmount, (4.99f + 9.99f + 0.99f) / 3);
}

int tokens = 0;
// The entry holds all that is needed to show, read and give these goods. Both functions work on a
// plain int, so Player needs to know nothing of them.
const Goods ownGoods(
    "tokens", Phrase{"tokens", "TOKENS"}, "icons/star", [] { return Decimal(tokens); },
    [](const Decimal& amount, const std::string&) { tokens += static_cast<int>(amount); });

TEST_F(PurchasesTest, GoodsOfATitleAreSoldAndGivenByTheirOneEntry) {
  Begin("none");
  Json package = Json::Object({{"id", "id_tokens1"}, {"sale_price", 1.99f}, {"tokens", 5}, {"credits", 10}});
  PurchaseModel purchase(package);
  Rewards::RewardPlayerPurchase(purchase);
  Rewards::RewardPlayer("tokens", 2, "Gift");
  Rewards::RewardPlayer("nobody knows these", 2, "Gift");
  // 5 from the package and 2 from the gift; the unknown name changes nothing.
  EXPECT_EQ(tokens, 7);
  EXPECT_EQ(App::Player().Credits(), 510);
}

// Offers give the coins of a dearer pack, and nothing is sold that cannot be found again.
TEST_F(PurchasesTest, EveryProductHasAPackage) {
  Begin("none");
  EXPECT_EQ(App::Configuration().storeConfig.Products().size(), 40u);
  for (const ProductDetails& product : App::Configuration().storeConfig.Products())
    EXPECT_TRUE(PackagesManager::GetPackageById(product.internalId).IsObject()) << product.internalId;
  std::string amounts;
  for (const Json& package : PackagesManager::GetPackages("credits")) amounts += package["credits"].ToText() + " ";
  EXPECT_EQ(amounts, "800 240 480 720 1330 2900 6300 17000 9400 26000 36000 80000 ");
  // A purchase of which only the id is left gets its coins back from the id.
  EXPECT_EQ(PackagesManager::Rebuild("id_waterfall_7").Credits(), 26000);
}
}  // namespace
