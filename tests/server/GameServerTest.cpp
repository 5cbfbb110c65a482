#include "engine/storage/Disk.h"
#include "server/Sessions.h"
#include "tests/server/ServerFixture.h"

namespace {
const Database::Table table("CREATE TABLE IF NOT EXISTS test_step (number)");

const Address failsHalfway(
    "POST /api/test/steps",
    [](Call& call) -> Answer {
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

TEST(DatabaseTest, ADamagedFileMakesRoomForANewOne) {
  TestFolder folder;
  auto fill = [&] {
    Database database(folder.path);
    for (int i = 0; i < 1000; i++) database.Run("INSERT INTO test_step VALUES (?)", {std::string(100, 'x')});
  };
  fill();
  std::string good = *Disk::Read(folder.path / "server.db"), holed = good;
  holed.replace(good.size() / 2, 5000, 5000, '#');
  for (const std::string& bad : {std::string(20'000, '#'), holed}) {
    folder.Write("server.db", bad);
    fill();
    EXPECT_EQ(Disk::Read(folder.path / "damaged.db"), bad);
  }
  fill();
  EXPECT_EQ(Database(folder.path).Find("SELECT count(*) AS count FROM test_step")["count"], 2000);
}

TEST(SessionsTest, ASessionEndsAfterThirtyDays) {
  TestFolder folder;
  Database database(folder.path);
  constexpr double begun = 1'700'000'000, days = 24 * 3600;
  std::string cookie = Sessions::Begin(database, 7, begun);
  EXPECT_EQ(Sessions::Player(database, cookie, begun + 29 * days), 7);
  EXPECT_EQ(Sessions::Player(database, cookie, begun + 31 * days), 0);
}
}  // namespace
