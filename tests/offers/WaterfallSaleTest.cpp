#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "offers/WGWaterfallSaleManager.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
class WaterfallSaleTest : public GameFixture {};

TEST_F(WaterfallSaleTest, GetsBetterEachWeekFromWhatThePlayerIsUsedToPay) {
  Begin("");
  struct Case {
    float dearest;  // 0: never bought anything
    bool lapsed;    // the starter pack
    int days;       // since the sale was first shown
    float price;
    int coins;
  };
  for (const Case& each :
       {Case{0, false, 0, 4.99f, 2900}, Case{0, true, 0, 2.99f, 2900}, Case{0, true, 6, 2.99f, 2900},
        Case{0, true, 15, 1.99f, 6300}, Case{0, true, 900, 0.99f, 6300}, Case{0, false, -30, 4.99f, 2900},
        Case{2.99f, true, 0, 4.99f, 2900}, Case{9.99f, false, 0, 9.99f, 6300}, Case{19.99f, false, 0, 19.99f, 9400},
        Case{49.99f, false, 0, 49.99f, 26000}, Case{199.99f, false, 7, 19.99f, 9400}}) {
    App::Player().maxPurchasePrice = each.dearest;
    App::Player().numPurchase = each.dearest > 0 ? 1 : 0;
    EncryptedStore::Delete("starterPackLastShownAt");
    if (each.lapsed) EncryptedStore::SetText("starterPackLastShownAt", "08/14/2020 12:00:00");
    Store::SetText("waterfall_started", std::to_string(DateTimeCheat::ServerNow().AddDays(-each.days).ToCode()));
    PurchaseModel offer = WGWaterfallSaleManager::GetOffer();
    EXPECT_EQ(offer.salePrice, each.price) << each.dearest << " after " << each.days;
    EXPECT_EQ(offer.Credits(), each.coins) << each.dearest << " after " << each.days;
  }
}
}  // namespace
