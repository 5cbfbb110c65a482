/*
 * Sends a running game a thousand damaged copies of one valid reply and checks that coins change
 * only where the reply gives a reason, and that coins and level keep their lower limits. Damaged
 * makes each copy, and MayWin judges it before the game sees it. The fake server answers with
 * whatever the variable reply holds, so that has to be set before the flush.
 */
#include "core/app/App.h"
#include "core/records/JsonDictionary.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
// Some numbers are given as text, and categories is JSON within a string, so damage reaches the
// nested parsing too. Undamaged, the 12345 credits are no win by MayWin while level 1 and
// total_purchase 0 exceed nothing the player has.
const char* valid = R"({"success": true, "meta": {"versions": {"knobs": "1"}}, "srv_time": 1700000000.25,
  "data": {"knobs": {"gameplay": {"http_tracker": true}, "word_gameplay": {"wd_fl": 3, "cf": 25}}},
  "user": {"id": "1", "support": "00-00-01", "level": 1, "credits": 12345, "gems": 7, "stars": 3, "pet_food": 2,
    "pet_potion": 500, "dc_stars": 4, "experience_bind": "12", "total_purchase": "0", "lifetime_plays": 5, "no_ads": 1,
    "last_purchase": 1600000000, "no_ads_end": 0, "total_ivds": 3, "mg_coins_rwd": "2.50", "LastCoinSpent":
    "03/07/2025 14:05:09", "categories": "{\"ctpk_lvls\":{\"12\":3}}", "alphabet_progress": {"ab_next_lvl": 7,
    "ab_curr_coll_box": "[\"A\"]"}, "verified_email": false, "troll": false, "awards": [{"kind": "credits", "amount": 5},
    {"kind": "level", "amount": 1}], "notices": [{"msg": "Hi", "ack": "OK", "loc": false}]}})";

// A valid reply that something has happened to on its way, or that a confused server has made.
std::string Damaged(Random& chance) {
  static const std::vector<std::string> oddities = {"null",
                                                    "-1",
                                                    "1e999",
                                                    "99999999999999999999",
                                                    "2147483648",
                                                    "[]",
                                                    "{}",
                                                    "true",
                                                    "\"\"",
                                                    "\"\\u0000\"",
                                                    "0.5",
                                                    "\"NaN\"",
                                                    "[[[[[[]]]]]]",
                                                    "\"-79228162514264337593543950336\"",
                                                    "9223372036854775807",
                                                    "\"99/99/9999 99:99:99\"",
                                                    "\"" + std::string(20'000, 'x') + "\""};
  std::string text = valid;
  // The indexing below relies on Range leaving out its upper bound: text[at] and oddities[...]
  // need an index below the size.
  auto anywhere = [&] { return static_cast<size_t>(chance.Range(0, static_cast<int>(text.size()))); };
  for (int i = chance.Range(1, 6); i > 0; i--) {
    size_t at = anywhere();
    switch (chance.Range(0, 6)) {
      case 0:
        text.resize(at);
        break;
      case 1:
        text[at] = static_cast<char>(chance.Range(0, 256));
        break;
      case 2:
        text.erase(at, static_cast<size_t>(chance.Range(1, 30)));
        break;
      case 3:
        text.insert(at, text.substr(anywhere(), 40));
        break;
      // The values 4 and 5 both land here, which makes this damage twice as likely as each of the
      // others.
      default: {  // another value behind the next colon
        // Without a colon the second search starts at npos and finds nothing either. In "gems": 7,
        // the part from two behind the colon up to the comma is replaced, which is just the 7.
        size_t colon = text.find(": ", at), end = text.find_first_of(",}", colon);
        if (colon != text.npos && end != text.npos)
          text.replace(colon + 2, end - colon - 2,
                       oddities[static_cast<size_t>(chance.Range(0, static_cast<int>(oddities.size())))]);
      }
    }
    // The next round needs at least one character to pick a place from.
    if (text.empty()) break;
  }
  return text;
}

// Whether the player's coins may change by it.
bool MayWin(const std::string& reply, const Player& player) {
  Json json;
  if (!Json::Parse(reply, json) || !json["meta"].Has("versions")) return false;
  JsonDictionary user(json["user"]);
  // A reply has to claim a higher level or more purchases than the player has, or demand the
  // change outright.
  return user.Contains("level") &&
         (user.GetInt("level") > player.level || user.GetFloat("total_purchase") > player.totalPurchased ||
          user.GetBool("override_user_data"));
}

class GarbageTest : public GameFixture {};

TEST_F(GarbageTest, ThousandDamagedRepliesDoNoHarm) {
  // The fixed seed gives the same replies on every run, so a failure can be repeated.
  Random chance(7);
  std::string reply = valid;
  FakeServer server([&](const httplib::Request& request, httplib::Response& response) {
    if (request.path.starts_with("/api/users")) response.set_content(reply, "application/json");
  });
  Begin(server.url);
  Player& player = App::Player();
  int couldWin = 0;
  for (int i = 0; i < 1000; i++) {
    reply = Damaged(chance);
    // Has to come before the flush, because the reply may raise the very level and purchases it is
    // compared with.
    bool mayWin = MayWin(reply, player);
    Decimal coins = player.Credits();
    ServerHandler::Instance()->RequestDataFlush();
    FakeServer::Frames(4);
    couldWin += mayWin;
    if (!mayWin) EXPECT_EQ(player.Credits(), coins) << reply;
    EXPECT_GE(player.Credits(), 0) << reply;
    EXPECT_GE(player.level, 1) << reply;
  }
  // Both kinds must turn up: without a possible win the exception above goes untried, and with too
  // many the coins are hardly checked.
  EXPECT_GT(couldWin, 0);
  EXPECT_LT(couldWin, 500);

  reply = R"({"meta": {"versions": {}}, "srv_time": 100})";
  ServerHandler::Instance()->RequestDataFlush();
  FakeServer::Frames(4);
  EXPECT_EQ(ServerHandler::UnixServerTime(), 100);  // the next good one counts as ever
}
}  // namespace
