/*
 * Runs the game against a real or a scripted server and checks how the player's record and the
 * server's answers are exchanged. Begin starts a run, and the same device name again means the
 * next run on the same data. Flush asks for an exchange and runs five frames for its answer; tests
 * that step in halfway call RequestDataFlush and run single frames instead. Tests with a
 * LocalServer can read the stored record from its database, while the others write the answer
 * themselves.
 */
#include "net/ServerHandler.h"

#include "core/app/App.h"
#include "engine/app/Application.h"
#include "net/JsonApiRequester.h"
#include "net/LocalServer.h"
#include "player/Player.h"
#include "server/Database.h"
#include "tests/net/GameFixture.h"

namespace {
class ServerHandlerTest : public GameFixture {
 protected:
  static void Flush() {
    ServerHandler::Instance()->RequestDataFlush();
    FakeServer::Frames(5);
  }
};

TEST_F(ServerHandlerTest, WhatWasPlayedWithoutAServerArrivesLater) {
  LocalServer server(folder.path / "server");
  // Reads the credits past the game, from the JSON text in the server's own table, so it shows
  // what has really been stored.
  auto kept = [&] {
    Json record;
    Json::Parse(Database(folder.path / "server").Find("SELECT record FROM progression")["record"].AsText(), record);
    return record["credits"].AsText();
  };
  server.Start();
  Begin(server.Url());
  EXPECT_EQ(App::Player().id, "1");
  App::Player().AddCredits(20, "Test");
  Flush();
  std::string before = kept();
  EXPECT_EQ(before, App::Player().Credits().ToText());

  server.Stop();
  App::Player().AddCredits(30, "Test");
  Flush();
  EXPECT_EQ(kept(), before);

  // Begin isn't called again, so the server has to come back at the address the game already uses.
  server.Start();
  Flush();
  EXPECT_EQ(kept(), App::Player().Credits().ToText());
  EXPECT_EQ(App::Player().id, "1");
}

TEST_F(ServerHandlerTest, WhatIsFoundDuringAnExchangeStays) {
  LocalServer server(folder.path / "server");
  server.Start();
  Begin(server.Url());
  Flush();
  std::vector<std::string>& box = App::Player().Properties().abCurrentCollectionBox;
  ServerHandler::Instance()->RequestDataFlush();
  // One letter goes in before each frame, so some fall between the sending of the record and its
  // answer. An answer that knows only the older box must not remove them.
  for (const char* letter : {"A", "B", "C", "D", "E"}) {
    box.push_back(letter);
    FakeServer::Frames(1);
  }
  Flush();
  EXPECT_EQ(box.size(), 5);
}

TEST_F(ServerHandlerTest, ASignInIsUndoneByNoAnswerFromBefore) {
  FakeServer server([](const httplib::Request&, httplib::Response& response) {
    response.set_content(R"({"meta": {"versions": {}}, "user": {"id": "7", "verified_email": false}})",
                         "application/json");
  });
  Begin(server.url);
  bool& verified = App::Player().Properties().verifiedEmail;
  ServerHandler::Instance()->RequestDataFlush();
  FakeServer::Frames(1);  // the record is on its way
  // The answer under way was asked for before this change, so its false is out of date. The later
  // Flush asks anew, and then the server's false counts.
  verified = true;
  FakeServer::Frames(5);
  EXPECT_TRUE(verified);
  Flush();
  EXPECT_FALSE(verified);
}

TEST_F(ServerHandlerTest, AnAnswerThatComesAgainUndoesNothing) {
  // Numbers the answers: one that repeats turn 5 is ignored, while turn 6 is taken in again.
  int turn = 5;
  FakeServer server([&](const httplib::Request&, httplib::Response& response) {
    response.set_content(R"({"meta": {"versions": {}}, "user": {"id": "7", "level": 1, "turn": )" +
                             std::to_string(turn) + R"(, "verified_email": false}})",
                         "application/json");
  });
  Begin(server.url);
  Flush();
  bool& verified = App::Player().Properties().verifiedEmail;
  verified = true;
  Flush();
  EXPECT_TRUE(verified);
  turn++;
  Flush();
  EXPECT_FALSE(verified);
}

TEST_F(ServerHandlerTest, ThePausesMessageEndsNoLaterExchange) {
  LocalServer server(folder.path / "server");
  server.Start();
  Begin(server.Url());
  Flush();
  Application::SetPaused(true);
  Application::SetPaused(false);
  FakeServer::Frames(2);
  EXPECT_FALSE(ServerHandler::Instance()->BeginExchange());
}

TEST_F(ServerHandlerTest, APlayerWhoseNumberIsTakenGetsANewOne) {
  std::filesystem::path state = folder.path / "server";
  LocalServer server(state);
  server.Start();
  Begin(server.Url(), "old");
  App::Player().AddCredits(20, "Test");
  Decimal coins = App::Player().Credits();
  server.Stop();
  // With its state gone the server counts from 1 again and gives the next device the number that
  // "old" still holds. It is stopped first so that no open database loses its files.
  std::filesystem::remove_all(state);
  server.Start();
  Begin(server.Url(), "new");
  EXPECT_EQ(App::Player().id, "1");

  // The number 1 now belongs to "new", so "old" is registered again as 2.
  Begin(server.Url(), "old");
  EXPECT_EQ(App::Player().id, "2");
  Flush();
  Json record;
  Json::Parse(Database(state).Find("SELECT record FROM progression WHERE id = 2")["record"].AsText(), record);
  // The coins earned under the former number have moved to the new record.
  EXPECT_EQ(record["credits"].AsText(), coins.ToText());
}

TEST_F(ServerHandlerTest, ANewPlayerIsMadeOnce) {
  std::string asked;
  FakeServer server([&](const httplib::Request& request, httplib::Response& response) {
    if (!request.path.starts_with("/api/users")) return;
    asked += request.method + " " + request.path + "\n";
    response.set_content(R"({"meta": {"versions": {}}, "user": {"id": "7"}})", "application/json");
  });
  Begin(server.url);
  // The POST makes the player, and the id 7 from its answer forms the path of the PUT.
  EXPECT_EQ(asked, "POST /api/users\nPUT /api/users/7\n");  // the second with the lobby
  asked.clear();
  Begin(server.url);  // the next run on the same data
  EXPECT_EQ(asked, "PUT /api/users/7\nPUT /api/users/7\n");

  asked.clear();
  App::Player().id = Player::noServerId;
  // All three flushes come before the first answer. Only one may create a player, or the server
  // would end up with several for one device.
  for (bool immediate : {true, false, true}) ServerHandler::Instance()->RequestDataFlush(immediate);
  FakeServer::Frames(5);
  EXPECT_EQ(asked, "POST /api/users\n");
}

TEST_F(ServerHandlerTest, TheServersClockRunsOn) {
  std::string time = "100.5";
  FakeServer server([&](const httplib::Request&, httplib::Response& response) {
    response.set_content(R"({"meta": {"versions": {}}, "srv_time": )" + time + "}", "application/json");
  });
  Begin(server.url);
  Flush();
  EXPECT_EQ(ServerHandler::UnixServerTime(), 100);
  // 90 frames add 1.5 seconds to 100.5, which makes 102. Had the half second been dropped on
  // arrival, the result would be 101.
  FakeServer::Frames(90);
  EXPECT_EQ(ServerHandler::UnixServerTime(), 102);
  // A time that is no number leaves the clock running from the last good one, and five frames are
  // too few to reach 103.
  time = "\"soon\"";
  Flush();
  EXPECT_EQ(ServerHandler::UnixServerTime(), 102);
}

TEST_F(ServerHandlerTest, AServerThatWantsNoDataIsLeftAlone) {
  int asked = 0;
  FakeServer server([&](const httplib::Request&, httplib::Response& response) {
    asked++;
    // no_server_data holds back later requests, flushes as well as DoGet, but the id in the same
    // answer is still taken.
    response.set_content(R"({"no_server_data": 1, "meta": {"versions": {}}, "user": {"id": "7"}})", "application/json");
  });
  Begin(server.url);
  EXPECT_EQ(App::Player().id, "7");
  int before = asked;
  bool isTold = false;
  App::ApiRequester().DoGet("/api/word/definitions/owl",
                            {[&](const Json& reply) { isTold = reply.Has("error_status"); }});
  Flush();
  EXPECT_EQ(asked, before);
  EXPECT_TRUE(isTold);  // nobody waits for ever
}

TEST_F(ServerHandlerTest, AGiftThatIsSentAgainCountsOnce) {
  std::string told;
  FakeServer server([&](const httplib::Request& request, httplib::Response& response) {
    Json body;
    Json::Parse(request.body, body);
    // Not every request need carry a user, so told keeps the list that was reported last.
    if (body.Has("user")) told = body["user"]["awards_received"].AsText();
    response.set_content(R"({"meta": {"versions": {}}, "user": {"id": "7", "awards": [
        {"name": "hello", "kind": "credits", "amount": 50}]}})",
                         "application/json");
  });
  Begin(server.url);
  EXPECT_EQ(told, R"(["hello"])");
  // The server goes on sending "hello" after it is cashed, and the next run must know it by its
  // name.
  ServerHandler::Instance()->CashOutAward(ServerHandler::Awards()[0].id);
  Begin(server.url);
  // A negative amount is refused, and so is one above the largest 32-bit int.
  for (int64_t amount : {-50L, 3'000'000'000L}) ServerHandler::Instance()->AddAward({"link", "credits", amount});
  EXPECT_TRUE(ServerHandler::Awards().empty());
}

TEST_F(ServerHandlerTest, GiftsAreKeptUntilCollectedAndPaidOnce) {
  std::string user = R"({"id": "7", "awards": [
      {"kind": "credits", "amount": 50}, {"kind": "gems", "amount": "3"}, {"kind": "level", "amount": 0},
      {"kind": "level", "amount": 2147483647},
      {"kind": "level", "amount": 9}, {"kind": "credits", "amount": "-5"}, {"kind": "credits", "amount": 3000000000}, 7, {"kind": "credits"},
      {"kind": "name_change", "contents": "Ann"}],
      "notices": [{"msg": "Hello", "ack": "OK", "loc": "True"}, {"msg": "?", "ack": "NO"}, {"msg": "Bye", "ack": 2}]})";
  FakeServer server([&](const httplib::Request& request, httplib::Response& response) {
    if (!request.path.starts_with("/api/users")) return;
    // The exchange leaves "{}" behind, so the gifts are sent just once and the second run can only
    // have them from the device.
    response.set_content(R"({"meta": {"versions": {}}, "user": )" + std::exchange(user, "{}") + "}",
                         "application/json");
  });
  Begin(server.url);
  Begin(server.url);  // they outlast the program
  Player& player = App::Player();
  Decimal coins = player.Credits();
  int gems = player.Gems();
  // Level and name take effect before anything is cashed. The levels 0 and 2147483647 are refused.
  EXPECT_EQ(player.level, 9);
  EXPECT_EQ(player.Properties().profileName, "Ann");

  std::string kinds;
  for (const Award& award : ServerHandler::Awards()) kinds += award.kind + award.amount.ToText() + award.text + " ";
  // Four of the ten entries are left. An amount given as text counts, but a negative, oversized or
  // absent one doesn't, nor does an entry that is no object.
  EXPECT_EQ(kinds, "credits50 gems3 level9 name_change0Ann ");
  std::string id = ServerHandler::Awards()[0].id;
  // The second call finds the id already paid and adds nothing. Afterwards the gems are first in
  // the list.
  for (int i = 0; i < 2; i++) ServerHandler::Instance()->CashOutAward(id);
  ServerHandler::Instance()->CashOutAward(ServerHandler::Awards()[0].id);
  EXPECT_EQ(player.Credits(), coins + 50);
  EXPECT_EQ(player.Gems(), gems + 3);

  // One of the three notices is refused, and the text "True" counts as true.
  ASSERT_EQ(ServerHandler::Instance()->ParsedMessages().size(), 2);
  EXPECT_TRUE(ServerHandler::Instance()->ParsedMessages()[0].localize);
  ServerHandler::Instance()->PopFirstMessage();
  EXPECT_EQ(ServerHandler::Instance()->ParsedMessages()[0].prompt, PromptType::OkClose);
}
}  // namespace
