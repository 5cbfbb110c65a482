/*
 * Takes the piggy bank from the choice of a bank through filling to payment, with no server behind
 * the game. BeginEvent builds the event by hand and gives it to a handler, whose calls for scenes,
 * pears and finished levels drive the bank. The bank itself lives in the store, so the tests read
 * it back through PiggyBank::Current rather than from the handler.
 */
#include "events/piggy/PiggyBank.h"

#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "device/Phone.h"
#include "events/WGEventHandler.h"
#include "levels/LevelScene.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
class PiggyBankTest : public GameFixture {
 protected:
  // Options are shared by the whole process, so the folder is set for one test and cleared again
  // after it.
  PiggyBankTest() { Options::current.data = folder.path; }
  ~PiggyBankTest() override { Options::current.data.clear(); }

  static std::unique_ptr<WGEventHandler> BeginEvent() {
    auto event = std::make_shared<GameEventV2>();
    // The event ends 86400 seconds, one day, after the moment given as now.
    event->Update(Json::Object({{"id", 1}, {"type", "PiggyBank"}, {"end", 86400}}), DateTimeCheat::UtcNow());
    auto handler = EventKind::Find("PiggyBank")->make();
    handler->Init(event);
    return handler;
  }
};

TEST_F(PiggyBankTest, ComesToThoseWhoCanUseIt) {
  Begin("none");
  auto handler = BeginEvent();

  struct Case {
    int purchases;
    float price;
    int daysAgo, coins, hoursSinceSpent, level;
    const char* bank;
    int target;
  };
  // Who never bought gets a bank even with 9999 coins and nothing spent for 99 hours. Buyers need
  // a last purchase at least 14 days old, fewer than 3500 coins and coins spent within the last
  // day: 3499 coins and 23 hours pass, while 13 days, 3500 coins or 25 hours each give no bank.
  for (const Case& each :
       {Case{0, 0, 0, 9999, 99, 20, "Non-Buyer Low", 100}, Case{1, 1.99f, 14, 3499, 23, 1124, "Lapsed1 Low", 100},
        Case{1, 3.99f, 14, 0, 23, 1125, "Lapsed2 Mid", 230}, Case{1, 8.99f, 14, 0, 23, 1999, "Lapsed2 Mid", 230},
        Case{1, 9.99f, 99, 0, 0, 2000, "Lapsed3 High", 450}, Case{1, 1.99f, 13, 0, 0, 20, "", 0},
        Case{1, 1.99f, 14, 3500, 0, 20, "", 0}, Case{1, 1.99f, 14, 0, 25, 20, "", 0}}) {
    Player& player = App::Player();
    DateTime now = DateTimeCheat::UtcNow();
    player.numPurchase = each.purchases;
    player.lastItemPrice = each.price;
    player.lastPurchase = now.AddDays(-each.daysAgo);
    // Credits can only be added here, so the difference brings them to the wanted number.
    player.AddCredits(each.coins - player.Credits(), "");
    player.Properties().lastCoinSpent = now.AddSeconds(-3600 * each.hoursSinceSpent);
    player.level = each.level;
    // Without this the bank of the case before would still be there, and the last three cases
    // could not end with none.
    PiggyBank::Remove();
    handler->OnGameSceneBegan();
    PiggyBank bank = PiggyBank::Current();
    EXPECT_EQ(bank.packageName, each.bank) << each.price << " " << each.level;
    EXPECT_EQ(bank.target, each.target);
  }
}

// They drop in now and then only, but the player counts them at once.
TEST_F(PiggyBankTest, ShowsWhatWaitsToDropIn) {
  Begin("none");
  auto handler = BeginEvent();
  handler->OnGameSceneBegan();
  // The third award would make 110, but the text stops at the target of 100.
  for (auto& [pears, text] : {std::pair{30, "30/100"}, {30, "60/100"}, {50, "100/100"}}) {
    handler->OnPearAwarded(pears);
    EXPECT_EQ(handler->GetGameButtonText(), text);
  }
  EXPECT_FALSE(PiggyBank::Current().IsFull());
  handler->OnMainMenuButtonPressed(true);  // whoever looks sees it fill
  EXPECT_TRUE(PiggyBank::Current().IsFull());
}

// Another window has come since the last level, so the full bank waits for its turn, and so do its four hours.
TEST_F(PiggyBankTest, ItsSaleBeginsWhenItIsSeen) {
  greetings = true;
  Begin("none");
  Pass(1);
  auto handler = BeginEvent();
  handler->OnGameSceneBegan();
  ASSERT_TRUE(PiggyBank::Current().isTriggered);
  handler->OnPearAwarded(100);
  // The first finished level leaves the bank unfilled; only the second, after the waiting
  // callbacks have run, shows it full.
  for (bool isSeen : {false, true}) {
    handler->OnLevelComplete(1);
    Pass(2);
    EXPECT_EQ(PiggyBank::Current().IsFull(), isSeen);
    for (int free = 0; free < 3; free++) LevelScene::completed.Run();
  }
}

// The game died after the payment, and the record of the purchase with it.
TEST_F(PiggyBankTest, WhatWasPaidForArrives) {
  DateTime now = DateTimeCheat::UtcNow();
  // Full means gained has reached target, 6 of 6 here. One copy is a minute past its end, the
  // other has only 3 of 6.
  PiggyBank full = {.gained = 6,
                    .target = 6,
                    .end = now.AddSeconds(60),
                    .packageID = "id_piggy_bank_lapse1",
                    .coins = 1000,
                    .isTriggered = true};
  PiggyBank late = full, other = full;
  late.end = now.AddSeconds(-60);
  other.gained = 3;
  struct Case {
    PiggyBank bank;
    int coins;
    bool stays;
  };
  int device = 0;
  // A full bank pays its own 1000 coins and goes, even when its time is over. With a half-filled
  // bank or none the payment still brings 1330 coins, and the half-filled bank stays.
  for (const Case& each :
       {Case{full, 1000, false}, Case{late, 1000, false}, Case{other, 1330, true}, Case{{}, 1330, false}}) {
    std::string name = "device" + std::to_string(device++);
    // A payment not yet consumed is what the phone still knows of the purchase when the game
    // starts.
    Phone::Remember(
        "payments",
        Json::Array({Json::Object({{"productId", "piggy_bank_small"}, {"purchaseToken", name}, {"consumed", false}})}));
    Store::Open(folder.path / name);
    if (each.bank.isTriggered) each.bank.Save();
    PiggyBank::SetNextStart(each.bank.end.AddDays(7));
    Store::Flush();
    Begin("none", name);
    // The player starts with 500 coins, so 1500 or 1830 are expected.
    EXPECT_EQ(App::Player().Credits(), 500 + each.coins) << name;
    EXPECT_EQ(PiggyBank::Current().isTriggered, each.stays) << name;
    // The next start was set to seven days after the bank's end. Even for the bank that ended a
    // minute ago that is more than 6.9 days away, and paying out must not bring it nearer.
    if (each.coins == 1000) EXPECT_GT(PiggyBank::NextStart(), now.AddDays(6.9)) << name;
  }
}
}  // namespace
