#include "tests/server/ServerFixture.h"

namespace {
class SubscriptionsTest : public ServerFixture {
 protected:
  Json Ticket(Device& device, const std::string& what) {
    return Ask(device, "PUT", "/api/subscriptions/" + device.player,
               R"({"package_name": "golden_ticket", )" + what + "}")["subscription"];
  }
};

TEST_F(SubscriptionsTest, OnlyOneDeviceOfAnAccountGetsTheCoinsOfADay) {
  for (Device* device : {&ann, &bob}) {
    Join(*device);
    Play(*device, R"({"level": "5"})");
    SignIn(*device);
  }
  Import(bob, "PUT", "login", R"({"import": 1})");
  Ticket(ann, R"("token": "paid")");

  Json first = Ticket(ann, R"("collect": true)"), second = Ticket(bob, R"("collect": true)");
  EXPECT_GT(first["collected_here_at"].AsInteger(), 0);
  EXPECT_EQ(second["collected_at"], first["collected_at"]);
  EXPECT_EQ(second["collected_here_at"], 0);
  EXPECT_EQ(Ticket(ann, R"("collect": true)"), first);  // the answer was lost
}
}  // namespace
