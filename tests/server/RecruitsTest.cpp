#include "tests/server/ServerFixture.h"

namespace {
class RecruitsTest : public ServerFixture {
 protected:
  int Number(Device& device) {
    return Ask(device, "POST", "/api/word/profiles", "{}")["profile"]["m_id"].AsInt();
  }
  bool Follows(Device& device, const Json& code) {
    return Ask(device, "POST", "/api/recruits", Json::Object({{"amb_code", code}}).Write())["success"].AsBool();
  }
  Json Invites(Device& device) { return Ask(device, "POST", "/api/word/profiles", "{}")["invites"]; }
};

TEST_F(RecruitsTest, AFriendStaysWithTheFirstInviter) {
  Device cem{"an-00000000000000cc"};
  for (Device* device : {&ann, &bob, &cem}) {
    Join(*device);
    Play(*device, R"({"level": "3"})");
  }
  EXPECT_TRUE(Invites(ann).IsArray());
  EXPECT_EQ(Invites(ann).Count(), 0);
  EXPECT_FALSE(Follows(ann, Number(ann)));
  for (const Json& nobody : {Json(999), Json(0), Json("1 OR 1"), Json(nullptr)}) EXPECT_FALSE(Follows(bob, nobody));

  EXPECT_TRUE(Follows(bob, Number(ann)));
  EXPECT_TRUE(Follows(bob, std::to_string(Number(ann))));  // the first answer was lost
  EXPECT_TRUE(Follows(bob, Number(cem)));
  EXPECT_EQ(Invites(cem).Count(), 0);
  Play(bob, R"({"level": "10"})");
  EXPECT_EQ(Invites(ann).Write(), R"([{"m_id":)" + std::to_string(Number(bob)) + R"(,"level":10}])");

  Play(cem, R"({"level": "10"})");  // was here before
  EXPECT_FALSE(Follows(cem, Number(ann)));

  EXPECT_EQ(Ask(ann, "POST", "/api/word/resets/" + bob.player + "/recruits", "{}")["success"], false);
  Ask(bob, "POST", "/api/word/resets/" + bob.player + "/recruits", "{}");
  EXPECT_EQ(Invites(ann).Count(), 0);
}
}  // namespace
