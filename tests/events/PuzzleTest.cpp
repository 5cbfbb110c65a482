/*
 * Checks which pictures the puzzle event accepts from a list sent by the server. Serve builds a
 * feed from names and an address, starts a game on it and gives back the event's handler, while
 * the server notes requests for pictures in asked. The tests then look at the chosen puzzle, and
 * at asked to see whether a name or address was used at all.
 */
#include "engine/drawing/Bitmap.h"
#include "events/puzzle/PuzzleCollectionHandler.h"
#include "tests/events/EventFixture.h"

namespace {
class PuzzleTest : public EventFixture {
 protected:
  PuzzleCollectionHandler* Serve(const std::string& puzzles, const std::string& address) {
    // The name of a puzzle takes the place of REPLACEME, so good leads to /pictures/good.png.
    feed =
        R"({"success": true, "srv_time": 1786708800, "game_events": [{"id": 1, "type": "PuzzleCollection", "end": 600,
               "data": {"economy": {"puzzles": )" +
        puzzles + R"(, "base_url": ")" + address + R"(/REPLACEME.png"}}}]})";
    PrepareAt(20);
    Begin(server.url);
    AskAgain();
    Pass(1);
    return WordGameEventsController::Find<PuzzleCollectionHandler>();
  }

  std::string feed;
  std::vector<std::string> asked;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    if (request.path.ends_with(".png")) asked.push_back(request.path);
    // One address gives a real PNG. Other requests for a .png get plain words that cannot be
    // decoded as a picture.
    response.set_content(request.path == "/api/game_events"     ? feed
                         : request.path == "/pictures/good.png" ? Bitmap(4, 4, 0xff00ff00).EncodePng()
                         : request.path.ends_with(".png")       ? "no picture"
                                                                : R"({"success": false})",
                         "application/json");
  }};
};

TEST_F(PuzzleTest, APictureThatCannotBeReadMakesRoomForAnother) {
  // The first picture is no image and the second name contains a path, so the choice must move on
  // to the third.
  auto* puzzle = Serve(R"(["bad", "../good", "good"])", server.url + "/pictures");
  EXPECT_EQ(puzzle->CurrentPuzzleName(), "good");
  EXPECT_TRUE(puzzle->CurrentPuzzle());
}

TEST_F(PuzzleTest, WhereNoPictureComesTheGameStopsAsking) {
  auto* puzzle = Serve(R"(["bad"])", server.url + "/pictures");
  EXPECT_FALSE(puzzle->CurrentPuzzle());
  // At least one request has been made by now. Five more seconds must add none, or the game would
  // go on asking for a picture that cannot be read.
  size_t before = asked.size();
  Pass(5);
  EXPECT_GT(before, 0u);
  EXPECT_EQ(asked.size(), before);
}

TEST_F(PuzzleTest, NamesAndAddressesFromOutsideLeadNowhereElse) {
  // Two names contain a slash, one is empty and one is a number. With none left to use, the
  // handler falls back to academy without asking the server for a picture.
  EXPECT_EQ(Serve(R"(["../good", "a/b", "", 7.5])", server.url + "/pictures")->CurrentPuzzleName(), "academy");
  EXPECT_TRUE(asked.empty());
}

TEST_F(PuzzleTest, PicturesComeFromTheGameServerOrOverHttps) {
  // The port stays that of the test's server, so a request made against the rule would show up in
  // asked.
  std::string port = server.url.substr(server.url.rfind(':'));
  Serve(R"(["good"])", "http://localhost" + port + "/pictures");
  EXPECT_TRUE(asked.empty());
}
}  // namespace
