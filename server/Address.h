#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/values/Json.h"

class GameServer;

// What somebody asks of the server.
struct Call {
  GameServer& server;
  std::vector<std::string> parts = {};  // what the path has in the place of each {}
  Json query = Json::Object();          // of texts
  Json body = Json::Object();           // never anything but an object
  std::string file = {};                // that came with a form, whose fields are then the body
  std::string title = {};               // of the game that asks
  double time = 0;                      // seconds since 1970
  int64_t player = 0;                   // whose session it is, 0 for nobody's; an address may begin one by setting it
};

struct Answer {
  Answer(const Json& json) : body(json.Write()) {}
  Answer(std::string bytes, std::string type) : body(std::move(bytes)), type(std::move(type)) {}

  std::string body;
  std::string type = "application/json";
};

// Ends a call with an HTTP error, which to the game looks like a broken connection. What a player should hear of is an
// ordinary answer instead: return Refuse("the code is wrong").
struct Refusal : std::runtime_error {
  Refusal(int status, const std::string& reason) : std::runtime_error(reason), status(status) {}
  int status;
};
Json Refuse(const std::string& reason);

// One thing the server can be asked, registered where it is written:
//   static const Address definition("GET /api/word/definitions/{}", Define, Address::For::Anyone);
struct Address {
  enum class For { Players, Anyone };  // players have a session; the server has checked it before `answer` runs
  using Function = std::function<Answer(Call& call)>;

  Address(const std::string& methodAndPath, Function answer, For whom = For::Players);

  // None for a path that no address has; `parts` then stays as it was.
  static const Address* Find(const std::string& method, const std::string& path, std::vector<std::string>& parts);

  Function answer;
  For whom;

 private:
  bool Fits(const std::vector<std::string>& asked, std::vector<std::string>& found) const;

  std::vector<std::string> pieces;  // the method first
};
