#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/net/HttpClient.h"

// Knows whether there is a connection: once a minute, and more often while there is none, it fetches a page that is
// always there. Each outcome is also posted as "OnNetworkConnectivityResponse".
class NetworkConnectivityPinger : public MonoSingleton<NetworkConnectivityPinger> {
 public:
  static bool Connected() { return lastPingSuccess; }

  void Ping();  // now, unless one is under way

  Callback<bool> onPingDone;

 private:
  void InitMonoSingleton() override;
  void Update() override;
  void OnApplicationPause(bool paused);
  void OnAnswer(const HttpAnswer& answer);

  static inline bool lastPingSuccess = false;
  float sinceLastPing = 60;  // seconds, so that the first frame pings
  bool alreadyPinging = false;
  HttpClient client;
  int number = 0;
};
