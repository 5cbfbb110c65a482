#include "tests/server/ServerFixture.h"

namespace {
class ImportsTest : public ServerFixture {};

TEST_F(ImportsTest, TakesProgressToAnotherDeviceAndKeepsBothInStep) {
  Join(ann);
  Play(ann, R"({"level": "12", "credits": "345.50", "stars": "6"})");
  EXPECT_EQ(SignIn(ann)["status"], "new_user");
  EXPECT_EQ(Play(ann, R"({"level": "12", "credits": "345.50", "stars": "6"})")["verified_email"], true);

  Join(bob);
  Play(bob, R"({"level": "2", "credits": "10"})");
  Json offer = SignIn(bob);
  EXPECT_EQ(offer["status"], "progression");
  EXPECT_EQ(offer["progression"]["coins"], "345.50");
  Import(bob, "PUT", "login", R"({"import": 1})");
  Json imported = Import(bob, "PUT", "login", R"({"import": 1})");  // the first answer was lost on its way
  EXPECT_EQ(imported["status"], "imported");
  EXPECT_EQ(imported["user"]["level"], 12);
  EXPECT_EQ(imported["user"]["id"], bob.player);

  Play(bob, R"({"level": "13", "credits": "400"})");
  EXPECT_EQ(Play(ann, R"({"level": "12", "credits": "345.50"})")["level"], 13);

  // Signed out, the device plays on alone, and the address keeps what it had.
  EXPECT_EQ(Import(bob, "DELETE", "login")["status"], "logout");
  Json alone = Play(bob, R"({"level": "14"})");
  EXPECT_EQ(alone["verified_email"], false);
  EXPECT_EQ(Play(ann, R"({"level": "13"})")["level"], 13);
}

TEST_F(ImportsTest, ARefusedProgressionGivesWayToTheDevicesOwn) {
  Join(ann);
  Play(ann, R"({"level": "12"})");
  SignIn(ann);
  Join(bob);
  Play(bob, R"({"level": "2"})");
  EXPECT_FALSE(Import(bob, "PUT", "login", R"({"import": 1})")["success"].AsBool());  // nothing is offered yet
  SignIn(bob);
  EXPECT_EQ(Import(bob, "PUT", "login", R"({"import": 0})")["status"], "new_user");
  Json user = Play(bob, R"({"level": "2"})");
  EXPECT_EQ(user["level"], 2);
  EXPECT_EQ(user["verified_email"], true);
}

TEST_F(ImportsTest, AnAddressHasAProgressionInEachTitle) {
  Join(ann);
  Play(ann, R"({"level": "12", "credits": "345"})");
  SignIn(ann);
  bob.title = "Askerlane";
  Join(bob);
  Play(bob, R"({"level": "2", "credits": "500"})");
  EXPECT_EQ(SignIn(bob)["status"], "new_user");
  Json user = Play(bob, R"({"level": "2", "credits": "500"})");
  EXPECT_EQ(user["credits"], 500);
  EXPECT_EQ(user["email"], "ann@example.com");
  EXPECT_EQ(Play(ann, R"({"level": "12", "credits": "345"})")["verified_email"], true);
}

TEST_F(ImportsTest, ACodeDiesAfterFiveWrongTries) {
  Join(ann);
  for (int wrongTries : {4, 5}) {
    Import(ann, "POST", "login", R"({"email": "ann@example.com"})");
    std::string right = Code(), wrong = right == "00000" ? "00001" : "00000";
    auto confirm = [&](const std::string& code) {
      return Import(ann, "PUT", "verification", R"({"email": "ann@example.com", "code": ")" + code + "\"}")["success"];
    };
    for (int i = 0; i < wrongTries; i++) EXPECT_EQ(confirm(wrong), false);
    EXPECT_EQ(confirm(right), wrongTries < 5);
  }
}

TEST_F(ImportsTest, NobodyGetsEverNewCodesOrKeepsOthersFromTheirs) {
  Join(ann);
  Join(bob);
  auto ask = [&](Device& device, const char* email) {
    return Import(device, "POST", "login", std::string(R"({"email": ")") + email + "\"}")["success"].AsBool();
  };
  for (int i = 0; i < 10; i++) EXPECT_TRUE(ask(bob, "Ann@example.com"));
  EXPECT_FALSE(ask(bob, "ann@example.com"));
  EXPECT_EQ(SignIn(ann)["status"], "new_user");

  // Many players who guess close the address, though not for its owner.
  for (int i = 0; i < 10; i++) {
    Device stranger{"an-000000000000000" + std::to_string(i)};
    Join(stranger);
    EXPECT_TRUE(ask(stranger, "ann@example.com"));
    for (int guess = 0; guess < 5; guess++)
      Import(stranger, "PUT", "verification", R"({"email": "ann@example.com", "code": "none"})");
  }
  Device stranger{"an-00000000000000cc"};
  Join(stranger);
  EXPECT_FALSE(ask(stranger, "ann@example.com"));
  for (int i = 0; i < 20; i++) EXPECT_TRUE(ask(ann, "ann@example.com"));
}

TEST_F(ImportsTest, SecretsStayOutOfTheFiles) {
  Join(ann);
  SignIn(ann);
  std::string kept;
  for (auto& file : std::filesystem::directory_iterator(folder.path / "state")) {
    std::ifstream stream(file.path(), std::ios::binary);
    kept.append(std::istreambuf_iterator<char>(stream), {});
  }
  EXPECT_NE(kept.find(ann.id), kept.npos);
  EXPECT_EQ(kept.find(Code()), kept.npos);
}
}  // namespace
