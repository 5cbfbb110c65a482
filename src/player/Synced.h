#pragma once

#include "engine/storage/Store.h"

// A whole number of one feature that belongs to the player's progress: it is kept on the device, sent to the game
// server and comes back on another device. Read and written like a variable:
//   static const Synced caught{"fireflies"};
class Synced {
 public:
  explicit Synced(const char* key, int fallback = 0);

  operator int() const { return Store::GetInt(key, fallback); }
  const Synced& operator=(int value) const {
    Store::SetInt(key, value);
    return *this;
  }

  static void AddAllTo(Json& userRecord);
  static void TakeAll(const Json& serverData);  // where the server's record wins; what makes no sense stays out

 private:
  const char* key;
  int fallback;
};
