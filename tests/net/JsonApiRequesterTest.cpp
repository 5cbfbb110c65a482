/*
 * Sends requests to a local server that echoes, fails or answers with something other than an
 * object, and checks what the callbacks get and in which order. Callbacks are heard while frames
 * run, so each test runs some before it looks. Where scenes matter, a change of scene between
 * request and frames decides whether the answer is still wanted.
 */
#include "net/JsonApiRequester.h"

#include <gtest/gtest.h>

#include "net/NetworkThreadingHandler.h"
#include "tests/net/FakeServer.h"

namespace {
class JsonApiRequesterTest : public testing::Test {
 protected:
  void TearDown() override { Frame::End(); }

  FakeServer server{[](const httplib::Request& request, httplib::Response& response) {
    if (request.path == "/error") response.status = 500;
    // The target is the path with its query as it was sent, still escaped.
    std::string body = request.path == "/echo"   ? R"({"success": true, "asked": ")" + request.target + "\"}"
                       : request.path == "/list" ? "[1]"
                       : request.path == "/html" ? "<html>"
                                                 : request.body;
    response.set_content(body, "application/json");
  }};
  // Has to stand below server, whose url must exist by now.
  JsonApiRequester requester{server.url, "", false};
};

TEST_F(JsonApiRequesterTest, EveryKindOfReplyArrivesOnce) {
  // A list, a page and an empty body all arrive as null, while an HTTP error arrives as an object
  // with success false.
  struct {
    std::string path;
    const char* reply;
  } cases[] = {
      {"/echo", R"({"success":true,"asked":"/echo"})"},
      {"/list", "null"},
      {"/html", "null"},
      {"/empty", "null"},
      {"/error", R"({"success":false,"errors":["WebException"],"error_status":7,"http_status":500,)"
                 R"("error_message":"HTTP status 500"})"},
  };
  for (auto& [path, reply] : cases) {
    std::string replies;
    requester.DoGet(path, {[&](const Json& reply) { replies += reply.Write(); }});
    FakeServer::Frames(10);
    EXPECT_EQ(replies, reply) << path;
  }
}

TEST_F(JsonApiRequesterTest, ValuesInAQueryStayWhatTheyAre) {
  std::string asked;
  Json parameters = Json::Object({{"a", 1}, {"b", "x y"}, {"c", "1&d=2+3"}, {"list", Json::Array({1, "é"})}});
  requester.DoGet("/echo", {[&](const Json& reply) { asked = reply["asked"].AsText(); }}, {.parameters = parameters});
  FakeServer::Frames(5);
  // The escaped &, = and + keep c a single value. The list travels as JSON text, with é as its two
  // UTF-8 bytes.
  EXPECT_EQ(asked, "/echo?a=1&b=x+y&c=1%26d%3D2%2B3&list=%5B1%2C%22%C3%A9%22%5D");
}

TEST_F(JsonApiRequesterTest, AnotherSceneAbandonsWhatBelongedToTheLastOne) {
  std::string arrived;
  auto ask = [&](const char* name, bool destroy) {
    requester.DoGet("/echo", {[&arrived, name](const Json&) { arrived += name; }}, {.destroy = destroy});
  };
  Scenes::Load("Bootstrap");
  FakeServer::Frames(1);
  // a outlives the reload because the scene's name stays the same, b is dropped when Game_Neon
  // takes over, and c isn't bound to a scene.
  ask("a", true);
  Scenes::Load("Bootstrap");  // the same scene anew
  FakeServer::Frames(5);
  ask("b", true);
  ask("c", false);
  Scenes::Load("Game_Neon");
  FakeServer::Frames(5);
  EXPECT_EQ(arrived, "ac");
}

TEST_F(JsonApiRequesterTest, RequestsOfAQueueWaitForThoseBeforeThem) {
  std::string told;
  auto ask = [&](const char* path, const char* name, const char* queue, bool destroy = false) {
    auto tell = [&told, name](const Json& reply) {
      told += name + std::string(reply["success"].AsBool() ? " " : "! ");
    };
    requester.DoGet(path, {tell}, {.destroy = destroy, .queue = queue});
  };
  Scenes::Load("Bootstrap");
  FakeServer::Frames(1);
  ask("/error", "first", "money");
  ask("/echo", "abandoned", "money", true);
  ask("/echo", "second", "money");
  ask("/echo", "free", "");
  ask("/echo", "other", "club");
  Scenes::Load("Game_Neon");
  FakeServer::Frames(12);
  // A failure doesn't hold up its queue, nor does an abandoned request. free has no queue and
  // other has its own, so both overtake second.
  EXPECT_EQ(told, "first! free other second ");
}

TEST_F(JsonApiRequesterTest, ASlowNetworkCanBePlayed) {
  bool arrived = false;
  // The flag is static and would slow later tests if it weren't reset below.
  NetworkThreadingHandler::hackThrottle = true;
  requester.DoGet("/echo", {[&](const Json&) { arrived = true; }});
  // These 355 frames are about 5.9 seconds, and 15 more make about 6.2.
  FakeServer::Frames(6 * 60 - 5);
  EXPECT_FALSE(arrived);
  FakeServer::Frames(15);
  EXPECT_TRUE(arrived);
  NetworkThreadingHandler::hackThrottle = false;
}
}  // namespace
