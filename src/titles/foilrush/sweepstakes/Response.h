#pragma once

#include <optional>
#include <string>

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// One reply of the service. A reply in which anything is of a wrong kind or size counts as none.
struct Response {
  explicit Response(const Json& rawResponse);

  Json payload = Json::Object();
  bool error = true;
  bool enabled = false;  // the service plays with us at all
  std::string endpoint;  // which call it answers
  std::string session, deviceHash;
  std::optional<Decimal> balance, lastBalance;  // dollars
  std::optional<int> entries, lastEntries;

 private:
  bool Read(const Json& rawResponse);
};

// One prize of the service's table: so many tickets of a roll bring it.
struct Distribution {
  explicit Distribution(const Json& prize);

  std::string type;  // "cash"
  Decimal value;     // dollars; 0 for what is not cash
  int frequency = 1;
};
