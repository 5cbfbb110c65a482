#include "tests/server/ServerFixture.h"

namespace {
class LibrariesTest : public ServerFixture {
 protected:
  Json Library(Device& device, const std::string& method = "GET", const std::string& what = {},
               const std::string& body = {}) {
    return Ask(device, method, "/api/word/libraries/" + device.player + what, body);
  }
};

TEST_F(LibrariesTest, KeepsEachBookOnceReported) {
  Join(ann);
  EXPECT_EQ(Library(ann).Write(), R"({"success":true,"library":{}})");
  Library(ann, "POST", "/current", R"({"sku": "B"})");
  for (const char* report : {R"({"source": "purchased", "sku": "A", "id": "1"})",
                             R"({"source": "purchased", "sku": "A", "id": "1"})",  // the answer was lost
                             R"({"source": "purchased", "sku": "A", "id": "2"})",
                             R"({"source": "completed", "skus": ["C", "B"], "id": "3"})"})
    EXPECT_EQ(Library(ann, "POST", "/skus", report)["success"], true);
  EXPECT_EQ(Library(ann)["library"].Write(), R"({"completed":["C","B"],"purchased":{"A":2}})");
  EXPECT_EQ(Library(ann, "POST", "/current", R"({"sku": "D"})")["library"]["current"], "D");

  for (const char* nonsense : {"{}", R"({"source": "purchased", "skus": ["A", ""]})", R"({"source": "x", "sku": "A"})"})
    EXPECT_EQ(Library(ann, "POST", "/skus", nonsense)["success"], false) << nonsense;
  EXPECT_EQ(Library(ann)["library"]["purchased"].Write(), R"({"A":2})");
}

TEST_F(LibrariesTest, IsItsPlayersAlone) {
  Join(ann);
  Join(bob);
  bob.player = ann.player;
  for (const char* what : {"/skus", "/current"}) {
    Library(bob, "POST", what, R"({"source": "purchased", "sku": "A"})");
    EXPECT_EQ(bob.status, 403);
  }
  Library(bob);
  EXPECT_EQ(bob.status, 403);
}

TEST_F(LibrariesTest, BelongsToTheProgression) {
  auto signIn = [this](Device& device) {
    std::string path = "/api/imports/" + device.player;
    Ask(device, "POST", path + "/login", R"({"email": "ann@example.com"})");
    Ask(device, "PUT", path + "/verification",
        R"({"email": "ann@example.com", "code": ")" + mail.substr(mail.size() - 5) + "\"}");
    Ask(device, "PUT", path + "/login", R"({"import": 1})");
  };
  Join(ann);
  Library(ann, "POST", "/skus", R"({"source": "purchased", "sku": "A"})");
  signIn(ann);
  Join(bob);
  signIn(bob);
  EXPECT_EQ(Library(bob)["library"].Write(), R"({"purchased":{"A":1}})");

  // Signed out, the device plays on with a copy.
  Ask(bob, "DELETE", "/api/imports/" + bob.player + "/login");
  Library(bob, "POST", "/skus", R"({"source": "purchased", "sku": "B"})");
  EXPECT_EQ(Library(bob)["library"].Write(), R"({"purchased":{"A":1,"B":1}})");
  EXPECT_EQ(Library(ann)["library"].Write(), R"({"purchased":{"A":1}})");
}
}  // namespace
