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

TEST_F(ImportsTest, StrangersNeitherGuessACodeNorKeepTheOwnerFromIt) {
  Join(ann);
  EXPECT_EQ(SignIn(ann)["status"], "new_user");
  auto ask = [&](Device& device, const std::string& email = "ann@example.com") {
    return Import(device, "POST", "login", R"({"email": ")" + email + "\"}")["success"].AsBool();
  };
  auto enter = [&](Device& device, const std::string& code) {
    return Import(device, "PUT", "verification", R"({"email": "ann@example.com", "code": ")" + code + "\"}")["status"];
  };
  std::vector<std::string> mails;
  for (int i = 10; i < 30; i++) {
    Device stranger{"an-00000000000000" + std::to_string(i)};
    Join(stranger);
    mail.clear();
    EXPECT_TRUE(ask(stranger));
    if (!mail.empty()) mails.push_back(mail);
    for (int guess = 0; guess < 5; guess++) enter(stranger, mails[0].ends_with("00000") ? "00001" : "00000");
  }
  EXPECT_EQ(mails.size(), 5u);  // two with the first code, and three with the longer one

  // The owner's new device finds the code in the mailbox.
  Join(bob);
  EXPECT_TRUE(ask(bob));
  const std::string codes = mails.back().substr(mails.back().size() - 17);
  for (int wrong = 1; wrong >= 0; wrong--) {
    EXPECT_EQ(enter(bob, codes.substr(0, 5)), "email_confirmation");
    EXPECT_EQ(enter(bob, codes.substr(wrong ? 0 : 6, 5)), "email_confirmation");
    EXPECT_EQ(enter(bob, codes.substr(12)), wrong ? Json() : "progression");
  }

  // Nor does one player write to everybody.
  for (int i = 0; i < 9; i++) EXPECT_TRUE(ask(ann, std::to_string(i) + "@example.com"));
  EXPECT_FALSE(ask(ann, "another@example.com"));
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
