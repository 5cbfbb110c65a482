/*
 * Buys, consumes and prices products through Payments and checks the messages the game would get.
 * Pay() sets the coming answer, starts the purchase and accepts the sheet if one is shown. Heard()
 * then runs a frame, which delivers the messages, and the JSON of the latest one is left in last.
 * Booked() counts the payments on record, which outlive the purchase history.
 */
#include "device/Payments.h"

#include <gtest/gtest.h>

#include "device/Phone.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/values/Culture.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
using Payments::Answer;

class PaymentsTest : public testing::Test {
 protected:
  PaymentsTest() {
    Options::current.data = folder.path;
    Options::current.server = "http://game.example";
    Payments::Init("key", [&](const std::string& message, const std::string& text) {
      heard += message + " ";
      Json::Parse(text, last);
    });
    // Takes the first message out of heard, so that the tests begin with an empty one.
    EXPECT_EQ(Heard(), "BillingSupported ");
  }
  ~PaymentsTest() override {
    // The old listener holds this fixture. It is replaced, and one more frame run, while the
    // members still exist.
    Payments::Init("", {});
    Frame::Run(0);
    Options::current.data.clear();
    Options::current.server.clear();
    Options::current.language.clear();
    Culture::SetDevice("en-US");
  }
  std::string Heard() {
    Frame::Run(1 / 60.f);
    // Hands out the text and empties it, so a message is not counted twice.
    return std::exchange(heard, {});
  }
  std::string Pay(const char* sku, Answer answer = Answer::Success) {
    Payments::next = answer;
    Payments::PurchaseProduct(sku);
    if (Phone::Shown()) Phone::Choose("buy");
    return Heard();
  }
  size_t Booked() { return Phone::RecallList("payments").size(); }

  TestFolder folder;
  std::string heard;
  Json last;
};

TEST_F(PaymentsTest, WhatIsPaidStaysInTheHistoryUntilItIsConsumed) {
  // Paid, but without a message. The history below must bring the purchase to light.
  EXPECT_EQ(Pay("coins_2900", Answer::Silent), "");
  EXPECT_EQ(Pay("no_adverts"), "PurchaseSucceeded ");
  EXPECT_EQ(Pay("no_adverts"), "PurchaseFailed ");  // owned already
  Payments::QueryHistory();
  EXPECT_EQ(Heard(), "QueryHistorySucceeded ");
  ASSERT_EQ(last.Count(), 2u);
  // Kept aside, because the next message is parsed into last.
  Json coins = last[0];
  EXPECT_EQ(coins["productId"].AsText(), "coins_2900");

  Payments::ConsumeProduct("coins_2900");
  EXPECT_EQ(Heard(), "ConsumePurchaseSucceeded ");
  EXPECT_EQ(last["originalJson"], coins["originalJson"]);  // by which the game knows it again
  Payments::ConsumeProduct("coins_2900");
  EXPECT_EQ(Heard(), "ConsumePurchaseFailed ");
  Payments::QueryHistory();
  Heard();
  // Consuming takes the coins out of the history, but both payments stay on record.
  EXPECT_EQ(last.Count(), 1u);
  EXPECT_EQ(Booked(), 2u);
}

TEST_F(PaymentsTest, NothingIsBookedUnlessItWasPaid) {
  // Nonsense and Unknown report success with nothing booked, so the message alone does not prove a
  // payment. The last case is a product that is not for sale, which fails even with a good answer.
  const std::tuple<const char*, Answer, const char*> cases[] = {{"gems_7", Answer::Cancel, "PurchaseFailed "},
                                                                {"gems_7", Answer::Error, "PurchaseFailed "},
                                                                {"gems_7", Answer::Nonsense, "PurchaseSucceeded "},
                                                                {"gems_7", Answer::Unknown, "PurchaseSucceeded "},
                                                                {"gold_bars", Answer::Success, "PurchaseFailed "}};
  for (auto& [sku, answer, message] : cases) {
    EXPECT_EQ(Pay(sku, answer), message) << int(answer);
    EXPECT_EQ(Booked(), 0u) << int(answer);
  }
  // The attempts above must not have left the product owned, or this purchase would fail.
  EXPECT_EQ(Pay("gems_7"), "PurchaseSucceeded ");
  EXPECT_EQ(Booked(), 1u);
}

TEST_F(PaymentsTest, PricesAreWrittenAsTheDevicesLanguageDoes) {
  const std::tuple<const char*, const char*, const char*> cases[] = {{"en-US", "$1.99", "480 coins"},
                                                                     {"es-ES", "1,99 €", "480 monedas"}};
  for (auto& [locale, price, title] : cases) {
    Options::current.language = locale;
    Culture::SetDevice(locale);
    Payments::QueryInventory({"coins_480", "gold_bars"});
    EXPECT_EQ(Heard(), "QueryInventorySucceeded ");
    // One entry for two names, as the unknown product is left out.
    ASSERT_EQ(last.Count(), 1u);
    EXPECT_EQ(last[0]["price"].AsText(), price);
    EXPECT_EQ(last[0]["title"].AsText(), title);
    // The price in millionths, 1.99 * 1,000,000, is the same number in both languages.
    EXPECT_EQ(last[0]["price_amount_micros"].AsInteger(), 1'990'000);
  }
}
}  // namespace
