#include "core/app/App.h"
#include "offers/FeaturedOfferManager.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
class FeaturedOfferTest : public GameFixture {};

TEST_F(FeaturedOfferTest, GoesByWhatThePlayerUsuallySpends) {
  Begin("");
  struct Case {
    int purchases;
    float average, last, offered;  // 0: nothing
  };
  for (const Case& each : {Case{1, 9.99f, 9.99f, 0}, Case{2, 0, 0, 0}, Case{2, 9.99f, 9.99f, 19.99f},
                           Case{2, 199.99f, 199.99f, 199.99f}, Case{2, 30, 10, 19.99f}}) {
    Player& player = App::Player();
    player.numPurchase = each.purchases;
    player.transactionsAverageAmount = each.average;
    player.lastItemPrice = each.last;
    auto offer = FeaturedOfferManager::DetermineFeaturedOfferPack();
    EXPECT_EQ(offer ? offer->salePrice : 0, each.offered) << each.average << " " << each.last;
  }
}
}  // namespace
