/*
 * Checks the server as a whole: failed calls, oversized or slow requests, the legal pages, damaged
 * databases and the end of sessions. Where the usual client is too well behaved, the tests use
 * httplib or plain sockets. The table and the address at the top exist only for these tests; they
 * are set up before any test runs, and the database test fills the same table.
 */
#include <httplib.h>

#include "engine/storage/Disk.h"
#include "server/Sessions.h"
#include "tests/server/ServerFixture.h"

namespace {
const Database::Table table("CREATE TABLE IF NOT EXISTS test_step (number)");

const Address failsHalfway(
    "POST /api/test/steps",
    [](Call& call) -> Answer {
      // The row has to be written before the refusal, or there would be nothing to take back.
      call.server.database.Run("INSERT INTO test_step VALUES (1)");
      if (call.body["fails"].AsBool()) throw Refusal(400, "the second step fails");
      return Json::Object({{"success", true}});
    },
    Address::For::Anyone);

class GameServerTest : public ServerFixture {};

TEST_F(GameServerTest, ACallThatFailsHalfwayHasChangedNothing) {
  auto steps = [&] { return server.database.Find("SELECT count(*) AS count FROM test_step")["count"].AsInt(); };
  Ask(ann, "POST", "/api/test/steps", R"({"fails": true})");
  EXPECT_EQ(ann.status, 400);
  EXPECT_EQ(steps(), 0);
  Ask(ann, "POST", "/api/test/steps", R"({"fails": false})");
  EXPECT_EQ(steps(), 1);
}

TEST_F(GameServerTest, NobodyCanFillItsMemory) {
  folder.Write("content/pictures/sky", std::string(20'000, 'x'));
  httplib::Client client(server.Url());
  std::string ranges = "bytes=0-";
  // A hundred overlapping ranges of one file. Answered one by one they would come to 1,995,050
  // bytes; the file is sent once instead.
  for (int i = 1; i < 100; i++) ranges += "," + std::to_string(i) + "-";
  EXPECT_EQ(client.Get("/content/pictures/sky", {{"Range", ranges}})->body.size(), 20'000);

  std::string body = R"({"device": "an-00000000000000aa"})";
  EXPECT_EQ(client.Post("/api/users", body, "application/json")->status, 200);
  client.set_compress(true);
  // The same body that was just taken, only compressed.
  EXPECT_EQ(client.Post("/api/users", body, "application/json")->status, 400);
  client.set_compress(false);
  int sent = 0;  // MB, without saying how many there will be
  auto endless = [&, piece = std::string(1'000'000, ' ')](size_t, httplib::DataSink& sink) {
    // Offers up to 100 pieces of 1 MB and ends early when the sink takes no more, so "sent" tells
    // how long the server kept listening.
    return sent++ < 100 && sink.write(piece.data(), piece.size());
  };
  client.Post("/api/users", endless, "application/json");
  EXPECT_LT(sent, 20);
}

TEST_F(GameServerTest, TheLegalPagesExistInBothLanguages) {
  httplib::Client client(server.Url());
  for (auto [page, title] : {std::pair{"/terms?language=en", "Terms of service"},
                             {"/terms?language=es", "Condiciones de uso"},
                             {"/privacy", "Privacy policy"},
                             {"/privacy?language=es", "Política de privacidad"}}) {
    auto answer = client.Get(page);
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->get_header_value("Content-Type"), "text/html");
    EXPECT_NE(answer->body.find(title), std::string::npos) << page;
  }
}

TEST_F(GameServerTest, SlowClientsKeepItNeitherFromAnsweringNorFromEnding) {
  auto other = std::make_unique<GameServer>(GameServer::Options{folder.path / "other"});
  // Opens a plain socket, sends just the given bytes and leaves the connection open, so a request
  // can stay unfinished.
  auto begin = [port = std::stoi(other->Url().substr(other->Url().rfind(':') + 1))](const std::string& sent) {
    sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(uint16_t(port)), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    int client = socket(AF_INET, SOCK_STREAM, 0);
    EXPECT_EQ(connect(client, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    send(client, sent.data(), sent.size(), 0);
    return client;
  };
  std::vector<int> slow;
  // Half of them send a first line and no end of the header, the other half send nothing at all.
  for (int i = 0; i < 300; i++) slow.push_back(begin(i % 2 ? "GET / HTTP/1.1\r\n" : ""));
  auto begun = std::chrono::steady_clock::now();
  EXPECT_EQ(httplib::Client(other->Url()).Get("/")->status, 200);
  EXPECT_LT(std::chrono::steady_clock::now() - begun, std::chrono::seconds(3));

  // Who only takes a breath between header and body is heard out.
  const std::string body = R"({"device": "an-00000000000000aa"})";
  // The header promises a body that follows only after 250 ms.
  int honest = begin("POST /api/users HTTP/1.1\r\nContent-Type: application/json\r\nContent-Length: " +
                     std::to_string(body.size()) + "\r\n\r\n");
  std::this_thread::sleep_for(std::chrono::milliseconds(250));
  send(honest, body.data(), body.size(), 0);
  // Twelve characters and the closing zero. MSG_WAITALL waits for all twelve, even if they arrive
  // in parts.
  char answer[13] = "";
  recv(honest, answer, 12, MSG_WAITALL);
  EXPECT_STREQ(answer, "HTTP/1.1 200");

  begun = std::chrono::steady_clock::now();
  // Destroys the server while the slow connections are still open; they are closed only after the
  // time is taken.
  other.reset();
  EXPECT_LT(std::chrono::steady_clock::now() - begun, std::chrono::seconds(3));
  for (int each : slow) close(each);
  close(honest);
}

TEST(DatabaseTest, ADamagedFileMakesRoomForANewOne) {
  TestFolder folder;
  // The database is closed when fill returns, so the file can be read or replaced afterwards.
  auto fill = [&] {
    Database database(folder.path);
    for (int i = 0; i < 1000; i++) database.Run("INSERT INTO test_step VALUES (?)", {std::string(100, 'x')});
  };
  fill();
  std::string good = *Disk::Read(folder.path / "server.db"), holed = good;
  // Overwrites 5000 bytes in the middle and keeps the length. The beginning of the file stays
  // intact, so the damage isn't visible there.
  holed.replace(good.size() / 2, 5000, 5000, '#');
  for (const std::string& bad : {std::string(20'000, '#'), holed}) {
    folder.Write("server.db", bad);
    fill();
    // The bad file is kept unchanged under another name, and the second one takes the place of the
    // first.
    EXPECT_EQ(Disk::Read(folder.path / "damaged.db"), bad);
  }
  fill();
  // The new file got 1000 rows after the last damage and 1000 from the fill above, so an intact
  // file is continued and not replaced.
  EXPECT_EQ(Database(folder.path).Find("SELECT count(*) AS count FROM test_step")["count"], 2000);
}

TEST(SessionsTest, ASessionEndsAfterThirtyDays) {
  TestFolder folder;
  Database database(folder.path);
  constexpr double begun = 1'700'000'000, days = 24 * 3600;
  std::string cookie = Sessions::Begin(database, 7, begun);
  EXPECT_EQ(Sessions::Player(database, cookie, begun + 29 * days), 7);
  // The time is passed in, so no waiting is needed; 0 means that the cookie belongs to no player
  // any more.
  EXPECT_EQ(Sessions::Player(database, cookie, begun + 31 * days), 0);
}
}  // namespace
