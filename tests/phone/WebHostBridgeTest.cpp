#include "phone/WebHostBridge.h"

#include <gtest/gtest.h>

#include <regex>

#include "device/HostingPage.h"

namespace {
TEST(WebHostBridgeTest, AnAnswerReachesWhoeverHasAsked) {
  std::string told;
  auto tell = [&](const char* who) { return [&told, who](const std::string& answer) { told += who + answer + " "; }; };
  WebHostBridge::Send("/api/users", "POST", Json::Object({{"id", 7}}), {tell("send ")});
  WebHostBridge::FBShare("https://quillora.example", {tell("share ")});
  auto NameIn = [](size_t call) { return HostingPage::calls[call].arguments.Items().back().AsText(); };
  EXPECT_EQ(HostingPage::calls[0].arguments[2], R"({"id":7})");
  EXPECT_EQ(HostingPage::calls[1].arguments[1], "https://quillora.example");
  EXPECT_TRUE(std::regex_match(NameIn(0), std::regex("nthread_[0-9a-z]{16}"))) << NameIn(0);
  WebHostBridge::Receive(NameIn(1), "shared");
  WebHostBridge::Receive(NameIn(0), "{}");
  WebHostBridge::Receive(NameIn(0), "{}");

  WebHostBridge::Consume("nobody buys");
  WebHostBridge::Purchase("pouch", {tell("pouch ")});
  WebHostBridge::Purchase("chest", {tell("chest ")});
  WebHostBridge::Consume("completed");
  EXPECT_EQ(told, "share shared send {} chest completed ");
}
}  // namespace
