/*
 * Checks what the server accepts from a game that plays itself. Events and screenshots are posted
 * over HTTP with the marker "qla", and the tests then look for the traces in the server's state
 * folder. A refused call is judged by its status alone, or by the folder that was never made.
 */
#include <fstream>

#include "engine/storage/Disk.h"
#include "tests/server/ServerFixture.h"

namespace {
class AutomationTest : public ServerFixture {
 protected:
  int Upload(const std::string& timestamp, const std::string& marker, const HttpFields& headers = {}) {
    HttpRequest request{.method = "POST", .url = server.Url() + "/api/automated_tests/screenshots", .headers = headers};
    request.Form({{"actionTimestamp", timestamp}, {"valid", marker}},
                 {"fileUpload", "../../stolen.png", "image/png", "\x89PNG\r\n picture"});
    int status = 0;
    // The answer lands in the local status, so it has to be delivered before Upload returns; 0
    // means none came.
    ann.client.Send(request, [&](const HttpAnswer& answer) { status = answer.status; });
    HttpClient::Wait();
    HttpClient::Deliver();
    return status;
  }
  std::filesystem::path State() const { return folder.path / "state"; }
};

TEST_F(AutomationTest, KeepsWhatTheGameTellsOfPlayingItself) {
  const char* events = R"({"valid": "qla", "events": [{"route": "/Play", "count": 1}, {"route": "/Back"}]})";
  EXPECT_TRUE(Ask(ann, "POST", "/api/automated_tests/events", events)["success"].AsBool());
  EXPECT_EQ(Disk::Read(State() / "automation.log"), "{\"route\":\"/Play\",\"count\":1}\n{\"route\":\"/Back\"}\n");
  // All sixty carry one timestamp and are taken, yet 50 files remain: equal timestamps don't
  // overwrite each other, and the folder has a limit.
  for (int i = 0; i < 60; i++) EXPECT_EQ(Upload("1780000000", "qla"), 200);
  auto pictures = std::filesystem::directory_iterator(State() / "automation");
  EXPECT_EQ(std::distance(begin(pictures), end(pictures)), 50);
}

TEST_F(AutomationTest, TakesNothingFromStrangers) {
  Ask(ann, "POST", "/api/automated_tests/events", R"({"valid": "x", "events": []})");
  EXPECT_EQ(ann.status, 403);
  EXPECT_EQ(Upload("1780000000", "x"), 403);
  EXPECT_EQ(Upload("1780000000", "qla", {{"Origin", "https://elsewhere.example"}}), 403);
  EXPECT_EQ(Upload("../1780000000", "qla"), 400);
  EXPECT_FALSE(std::filesystem::exists(State() / "automation"));
}
}  // namespace
