#pragma once

#include "engine/time/DeviceClock.h"
#include "net/DefaultHandler.h"

// Keeps the player record in step with the game server.
class ServerHandler : public DefaultHandler<ServerHandler> {
 public:
  void RequestDataFlush(bool /*immediate*/, bool /*reset*/) {}
  static DateTime ServerTime() { return DeviceClock::UtcNow(); }
};
