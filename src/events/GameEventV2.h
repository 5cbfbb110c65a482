#pragma once

#include "core/records/JsonDictionary.h"
#include "engine/values/DateTime.h"

// A live event as the game server tells it: when it runs, which kind it is, and its own tuning values. All times are
// UTC by the server's clock.
class GameEventV2 {
 public:
  enum class Phase { None, Advertised, Running, Ended, Remove };

  int serverTimestamp = 0;  // differs from run to run
  DateTime timeStart, timeEnd, timeExpire;
  int id = 0;
  std::string name, type;
  bool masterEnable = true;
  bool inExpireInterval = false;  // it takes no more progress
  JsonDictionary eventData;       // empty until the server has sent something sensible
  int minPlayerLevel = 0;         // -1: for nobody

  // What the entry leaves out stays. False, with nothing changed, when a value makes no sense.
  bool Update(const Json& desc, const DateTime& now);
  Phase GetPhase(const DateTime& now) const;

  // For the device's own copy.
  Json Serialize() const;
  static std::optional<GameEventV2> Deserialize(const Json& data);
};
