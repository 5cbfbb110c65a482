/*
 * Plays the library against a fake server and compares the books on the device with what the
 * server was told. A test sets the server's library and whether it refuses, and then calls Start,
 * which already fetches that library. Books added afterwards go out as reports while time passes.
 * The reports still waiting are kept in the store under lib_svr_q, so they outlive a second Start.
 */
#include "books/library/LibraryServer.h"

#include "books/library/TheLibraryLogic.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "net/JsonApiRequester.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
using Library = TheLibraryLogic;

// A server whose library the test decides on, and which tells what has been reported to it.
class LibraryServerTest : public GameFixture {
 protected:
  // The store is filled before Begin, which reads it. Calling this again opens the same folder, so
  // it acts as a restart of the same device with its books and waiting reports.
  void Start(int level) {
    Store::Open(folder.path / "device");
    Store::SetInt("player_level", level);
    Store::SetInt("client_created", 1);
    Begin(server.url);
  }
  // Reports are recorded even when they are refused, so the list counts attempts and not
  // successes.
  void Answer(const httplib::Request& request, httplib::Response& response) {
    Json reply = Json::Object({{"success", true}});
    if (request.path.starts_with("/api/users")) {
      reply.Set("meta", Json::Object({{"versions", Json::Object()}}));
      reply.Set("user", Json::Object({{"id", "7"}}));
    } else if (request.path.starts_with("/api/word/libraries/7")) {
      Json body;
      Json::Parse(request.body, body);
      if (request.path.ends_with("/skus")) {
        reply.Set("success", !refuses);
        reported.push_back(body);
      } else {
        reply.Set("library", library);
      }
    }
    response.set_content(reply.Write(), "application/json");
  }
  static const BookInfo& Book(int place) { return *BookList::BooksByRarity().at(BookRarity::Common)[place]; }

  Json library = Json::Object();
  std::vector<Json> reported;
  bool refuses = false;
  // Declared last, so that it is destroyed before the members its handler uses.
  FakeServer server{[this](auto& request, auto& response) { Answer(request, response); }};
};

TEST_F(LibraryServerTest, WhoHasPlayedBeforeThereWereBooksGetsThemOnce) {
  Start(100);
  EXPECT_EQ(Library::PlayerBooks().size(), 3u);
  // All three books go out in a single report, and the second Start neither grants nor reports
  // again.
  ASSERT_EQ(reported.size(), 1u);
  EXPECT_EQ(reported[0]["skus"].Count(), 3u);
  EXPECT_EQ(reported[0]["source"], "completed");
  Start(100);
  EXPECT_EQ(Library::PlayerBooks().size(), 3u);
  EXPECT_EQ(reported.size(), 1u);
}

TEST_F(LibraryServerTest, ReportsWaitUntilTheyAreCounted) {
  Start(1);
  refuses = true;
  for (int place : {0, 1}) Library::AddBookToPlayer(Book(place), true);
  Pass(60);
  EXPECT_LE(reported.size(), 5u);  // it gives a server that refuses time
  // While the first report is refused it is sent again and again, and the one for the second book
  // waits behind it.
  for (const Json& each : reported) EXPECT_EQ(each, reported[0]);
  EXPECT_EQ(Library::PlayerBooks().size(), 2u);

  // The server's copy lacks what it has refused, so it must not count before.
  library = Json::Object({{"purchased", Json::Object({{Book(2).sku, 5}})}});
  reported.clear();
  Start(1);
  // The server's five copies are already known here, but two reports still wait, so the device's
  // own two books stand.
  EXPECT_EQ(Library::PlayerBooks().size(), 2u);
  refuses = false;
  Pass(20);
  ASSERT_GE(reported.size(), 2u);
  EXPECT_EQ(reported.back()["sku"], Book(1).sku);
  EXPECT_EQ(Store::GetText("lib_svr_q"), "[]");
  // With the queue empty the server's copy is taken as it is: five of Book(2), and neither of the
  // two added here.
  EXPECT_EQ(Library::PlayerBooks(), Books(5, &Book(2)));
}

TEST_F(LibraryServerTest, TheServersCopyNeverTakesBooksAway) {
  Start(1);
  for (int place : {0, 1}) Library::AddBookToPlayer(Book(place), true);
  Pass(1);
  // The first copy is well formed but holds one book against two; the others have a list and a
  // text where other tests have an object and a list.
  for (const char* text : {R"({"purchased": {"SKU": 1}})", R"({"purchased": ["SKU"]})", R"({"completed": "SKU"})"}) {
    Json::Parse(Strings::Replace(text, "SKU", Book(3).sku), library);
    Start(1);
    EXPECT_EQ(Library::PlayerBooks().size(), 2u) << text;
  }
}

TEST_F(LibraryServerTest, ABookOfLevelsBringsOneBookWhereAnotherDeviceHasToldOfIt) {
  library = Json::Object({{"completed", Json::Array({Book(4).sku})}, {"purchased", Json::Object({{Book(0).sku, 1}})}});
  Start(15);
  App::Player().level = 16;
  Library::GrantTargetBook();
  Pass(1);
  // Book(4), listed as completed, stands for the book that reaching level 16 would bring, so there
  // is no third.
  EXPECT_EQ(Library::PlayerBooks(), (Books{&Book(4), &Book(0)}));
}

TEST_F(LibraryServerTest, AnEarnedBookIsNoAimAgain) {
  library = Json::Object({{"current", Book(5).sku}});
  Start(15);
  EXPECT_EQ(&Library::CurrentBookUnlockTarget(), &Book(5));
  App::Player().level = 16;
  Library::GrantTargetBook();
  Library::InitializePlayerData();
  const BookInfo& next = Library::CurrentBookUnlockTarget();
  Pass(1);
  // The server still names Book(5) as the current one, yet the aim picked after the grant must
  // hold.
  Start(16);
  EXPECT_EQ(&Library::CurrentBookUnlockTarget(), &next);
}

TEST_F(LibraryServerTest, RestoredProgressBringsItsOwnBooks) {
  Start(20);
  refuses = true;
  for (int place : {0, 1, 2}) Library::AddBookToPlayer(Book(place), true);
  library = Json::Object({{"completed", Json::Array({Book(4).sku})}, {"current", Book(5).sku}});
  NotificationCenter::PostNotification(nullptr, "OnServerImportResponded", {{"response", Json::Object()}});
  Pass(10);
  // After an import the server's copy wins although it has one book against three, and the refused
  // reports are dropped, since they belong to the progress that was replaced.
  EXPECT_EQ(Library::PlayerBooks(), Books{&Book(4)});
  EXPECT_EQ(Library::SkusGrantedForCompletedBooks(), std::vector{Book(4).sku});
  EXPECT_EQ(&Library::CurrentBookUnlockTarget(), &Book(5));
  EXPECT_EQ(Store::GetText("lib_svr_q"), "[]");
}
}  // namespace
