#include "net/NetworkConnectivityPinger.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/app/Application.h"
#include "engine/time/Time.h"
#include "net/JsonApiRequester.h"

namespace {
constexpr float timeBetweenPings = 60, whileOffline = 5;  // seconds: who is back shouldn't have to wait

std::string Page() {
  const std::string& own = App::Configuration().appConfig.connectivityURL;
  return own.empty() ? App::ApiRequester().ServerURL() + "/" : own;
}
}  // namespace

void NetworkConnectivityPinger::InitMonoSingleton() {
  Application::paused.Add(this, &NetworkConnectivityPinger::OnApplicationPause);
}

void NetworkConnectivityPinger::Update() {
  sinceLastPing += Time::delta;
  if (sinceLastPing >= (lastPingSuccess ? timeBetweenPings : whileOffline)) Ping();
}

void NetworkConnectivityPinger::Ping() {
  sinceLastPing = 0;
  if (std::exchange(alreadyPinging, true)) return;
  number = client.Send({.url = Page()}, [this](const HttpAnswer& answer) { OnAnswer(answer); });
}

void NetworkConnectivityPinger::OnAnswer(const HttpAnswer& answer) {
  alreadyPinging = false;
  lastPingSuccess = answer.IsGood();
  NotificationCenter::PostNotification(this, "OnNetworkConnectivityResponse");
  onPingDone(lastPingSuccess);
}

// What a paused game has missed tells nothing of the connection.
void NetworkConnectivityPinger::OnApplicationPause(bool paused) {
  if (!paused) return Ping();
  HttpClient::Abandon(number);
  alreadyPinging = false;
}

REGISTER(NetworkConnectivityPinger, Component);
