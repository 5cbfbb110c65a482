#pragma once

#include <map>

#include "server/GameServer.h"

// Which live events run. Each file of the folder calendar/ is one, named after its type; every third day the next in
// turn begins, so that a new file simply joins the round. The settings may list events of their own instead.
//
//   {"days": 3, "data": {"economy": …}}   two to five days, and what the game's event reads
//   "level": 20                           for players from that level on; otherwise from where events begin
//   "language": "en"                      for those who play in it
//   "first": true                         before all others on a new server
//   "always": true                        on without an end, outside of the round
//   "off": true                           does not begin
//   "prize_days": 3                       so long after the end it still tells who has won what; otherwise half a day
class Calendar {
 public:
  explicit Calendar(Call& call);

  Json Entries();       // what the player is told of, as the game's feed takes it
  int64_t UntilNext();  // seconds until another one begins; below 0 where none will
  // Keeps what a game has reported of an event; gives its entry, or null when it does not run.
  Json Report(const std::string& id, const Json& report);

 private:
  struct Run {
    Json entry;
    int64_t start = 0;
    int level = 0;
    std::string language = {};  // any, where it is empty
    bool always = true;         // also: not one of the round
  };
  std::vector<Run> Running();
  Json FromSettings(const Json& written);
  void Begin(const std::map<std::string, Json>& files);
  bool IsTold(const Run& run);
  Json LastReport(const std::string& id);
  Json Personal(Json entry);
  int64_t FirstStart();

  Call& call;
  Database& database;
  Json player;
  int64_t now;  // whole seconds, so that what is counted from it has its full length
};

// What the player's own reports, or other players, add to an event's data. The answer to a report takes the place of
// all that the game had, so this is asked each time. `report` is null where the game has not reported yet.
//   const EventData vipParty("VipParty", [](Call&, const Json& entry, const Json& report, Json& data) { … },
//   {"isVIP"});
// Of a report only what it `keeps` is kept. A new one takes the place of the last one; but where one named number
// `adds`, each report brings more of it, and all else stays.
struct EventData {
  using Tell = void (*)(Call& call, const Json& entry, const Json& report, Json& data);
  using Keys = std::vector<const char*>;
  EventData(const char* type, Tell tell, Keys keeps, const char* adds = nullptr);

  Tell tell;
  Keys keeps;
  const char* adds;
};
