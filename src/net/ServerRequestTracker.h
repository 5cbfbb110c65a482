#pragma once

#include "core/singletons/MonoSingleton.h"
#include "net/JsonApiRequester.h"

// Reports to the studio how requests to the game server fare: what was asked, how long it took and how it ended, five
// at a time. Who the player is and what signs them in stays out of it.
class ServerRequestTracker : public MonoSingleton<ServerRequestTracker> {
 public:
  void TrackResponse(const JsonRequestStats& stats, const Json& reply);

  static void Describe(Members<ServerRequestTracker>& m);

 private:
  void Start() override;
  void OnServerResponded();
  void OnApplicationPause(bool paused);
  void TrackAttribution();
  void Add(Json event);

  std::unique_ptr<JsonApiRequester> logger;
  std::vector<Json> events;  // oldest first
  bool trackerEnabled = true;
};
