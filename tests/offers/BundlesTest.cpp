/*
 * Checks when limited-time bundles are on sale, how many can be bought and what a purchase
 * delivers, with the device clock stopped at chosen moments. SetUp writes the player to the store
 * before the game starts, and Begin then loads it. A test that needs its own schedule calls Read
 * after Begin. Schedule and clock are shared by the whole program, so TearDown puts both back.
 */
#include "collections/letters/Alphabet2Manager.h"
#include "core/app/App.h"
#include "device/Phone.h"
#include "economy/purchases/PurchasesHandler.h"
#include "engine/time/DeviceClock.h"
#include "offers/bundles/LimitedTimeBundlesManager.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
using Bundles = LimitedTimeBundlesManager;

// A player with a pet who collects letters.
class BundlesTest : public GameFixture {
 protected:
  void SetUp() override {
    Options::current.data = folder.path;
    Store::Open(folder.path / "device");
    Store::SetInt("player_level", 120);
    Store::SetText("qlrpet_AMBER", R"({"unlocked": true})");
    // Begin opens this folder anew, so the values have to be on the disk by then.
    Store::Flush();
  }
  void TearDown() override {
    Read(R"({"m_bc": 10, "sch": []})");
    GameFixture::TearDown();
    DeviceClock::Reset();
    Options::current.data.clear();
  }
  static void Read(const char* section) {
    Json told;
    ASSERT_TRUE(Json::Parse(section, told));
    Bundles::DigestBundleKnobs(told);
  }
  static bool AreOnSaleAt(const DateTime& time) {
    DeviceClock::StopAt(time.ToUtc());
    return Bundles::HaveBundlesToShow();
  }
  // Reports a finished purchase directly, without going through the phone's shop.
  static void Buy() { PurchasesHandler::onPurchaseCompleted.Run(PurchaseModel(Bundles::GetAllBundles().front())); }
};

TEST_F(BundlesTest, TheyAreOnSaleInTheirDays) {
  Begin("");
  Read(R"({"sch": [{"d": "2026-08-14 10:00", "du": "2"}]})");
  DateTime start(2026, 8, 14, 10), end(2026, 8, 16, 10);
  // The moment of the start is still outside, whereas the moment of the end is inside.
  EXPECT_FALSE(AreOnSaleAt(start));
  EXPECT_TRUE(AreOnSaleAt(start.AddSeconds(1)));
  EXPECT_EQ(Bundles::GetCurrentOfferEndTime(), end.ToUtc());
  // A section that can't be used leaves the earlier schedule in force. Further down, a readable
  // list with a duration of 0 or a bad date replaces it, and nothing is on sale.
  for (const char* nonsense : {R"("soon")", R"({"sch": 7})", R"({"lvls": [], "m_bc": "many"})"}) {
    Read(nonsense);
    EXPECT_TRUE(AreOnSaleAt(end)) << nonsense;
  }
  EXPECT_FALSE(AreOnSaleAt(end.AddSeconds(1)));
  for (const char* never : {R"({"sch": [{"d": "2026-08-14", "du": 0}]})", R"({"sch": [{"d": "soon", "du": 7}, 7]})"}) {
    Read(never);
    EXPECT_FALSE(AreOnSaleAt(end)) << never;
  }
}

TEST_F(BundlesTest, EachTimeframeHasSoManyAndTheirLettersComeBoxByBox) {
  Begin("");
  // The timeframes overlap on the 15th. Two purchases use up the first and end the sale although
  // the second has begun; on the 16th at noon only the second is left, with a count of its own.
  Read(R"({"m_bc": 2, "sch": [{"d": "2026-08-14", "du": 2}, {"d": "2026-08-15", "du": 2}]})");
  EXPECT_TRUE(AreOnSaleAt(DateTime(2026, 8, 15, 12)));
  Buy();
  EXPECT_TRUE(Bundles::HaveBundlesToShow());
  Buy();
  EXPECT_FALSE(Bundles::HaveBundlesToShow());
  EXPECT_TRUE(AreOnSaleAt(DateTime(2026, 8, 16, 12)));

  // Two purchases brought two boxes of eight letters. The next box appears only after the current
  // one is emptied and the game has started again.
  for (int box = 0; box < 2; box++) {
    EXPECT_EQ(Alphabet2Manager::GetPurchasedLetters().size(), 8u);
    Alphabet2Manager::KeepPurchasedLetters({});
    Store::Flush();
    Begin("");
  }
  EXPECT_TRUE(Alphabet2Manager::GetPurchasedLetters().empty());
}

// Paid in an earlier run that didn't hear of it.
TEST_F(BundlesTest, AtTheStartNothingOfABundleIsLost) {
  // The purchase is paid but not yet consumed, so the start itself has to deliver the credits, the
  // letters and the count.
  Phone::Remember(
      "payments",
      Json::Array({Json::Object({{"productId", "bundle"}, {"purchaseToken", "token"}, {"consumed", false}})}));
  DeviceClock::StopAt(DateTime(2027, 1, 26).ToUtc());
  Begin("none");
  EXPECT_EQ(App::Player().Credits(), 2000);
  EXPECT_EQ(Alphabet2Manager::GetPurchasedLetters().size(), 8u);
  EXPECT_EQ(Bundles::GetCurrentCountOfBundlePurchase("id_bundles4"), 1);
}
}  // namespace
