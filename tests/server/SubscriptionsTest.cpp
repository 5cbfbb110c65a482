#include <fstream>

#include "engine/net/Proof.h"
#include "tests/server/ServerFixture.h"

namespace {
class SubscriptionsTest : public ServerFixture {
 protected:
  SubscriptionsTest() { std::ofstream(folder.path / "settings.json") << R"({"store_key": "a secret"})"; }

  Json Ticket(Device& device, const std::string& what) {
    return Ask(device, "PUT", "/api/subscriptions/" + device.player,
               R"({"package_name": "golden_ticket", )" + what + "}")["subscription"];
  }
  Json Pay(Device& device, const std::string& order, const std::string& key = "a secret") {
    return Ticket(device, R"("token": ")" + order + "." + Proof::Of(order + " golden_ticket", key) + "\"");
  }
};

TEST_F(SubscriptionsTest, OnlyOneDeviceOfAnAccountGetsTheCoinsOfADay) {
  for (Device* device : {&ann, &bob}) {
    Join(*device);
    Play(*device, R"({"level": "5"})");
    SignIn(*device);
  }
  Import(bob, "PUT", "login", R"({"import": 1})");
  Pay(ann, "order");

  Json first = Ticket(ann, R"("collect": true)"), second = Ticket(bob, R"("collect": true)");
  EXPECT_GT(first["collected_here_at"].AsInteger(), 0);
  EXPECT_EQ(second["collected_at"], first["collected_at"]);
  EXPECT_EQ(second["collected_here_at"], 0);
  EXPECT_EQ(Ticket(ann, R"("collect": true)"), first);  // the answer was lost
}

TEST_F(SubscriptionsTest, OnlyWhatTheStoreHasSoldIsATicket) {
  Join(ann);
  Join(bob);
  EXPECT_EQ(Pay(ann, "order")["package_name"], "golden_ticket");
  for (const char* token : {"order", "order.", "made-up", "."})
    EXPECT_TRUE(Ticket(bob, R"("token": ")" + std::string(token) + "\"").IsNull()) << token;
  EXPECT_TRUE(Pay(bob, "order", "").IsNull());
  EXPECT_FALSE(Ticket(ann, R"("collect": true)").IsNull());  // it is still hers

  // The buyer begins anew on another device.
  EXPECT_FALSE(Pay(bob, "order").IsNull());
  EXPECT_TRUE(Ticket(ann, R"("collect": true)").IsNull());
}
}  // namespace
