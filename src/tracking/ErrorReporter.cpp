#include "tracking/ErrorReporter.h"

#include <algorithm>
#include <thread>

#include "core/MRFDebug.h"
#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "core/titles/MetaGameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "engine/app/Application.h"
#include "engine/storage/Store.h"
#include "engine/time/Time.h"
#include "net/JsonApiRequester.h"
#include "player/Player.h"

// An error may come from anywhere, also from the store in the middle of its work, so the next frame deals with it.
void ErrorReporter::Enabled() {
  hook = Log::AddHook([this, game = std::this_thread::get_id()](Log::Level level, auto text, auto stack) {
    if (level == Log::Level::Error && std::this_thread::get_id() == game)
      heard.push_back({std::string(text), std::string(stack)});
  });
  Scenes::loaded.Add(this, &ErrorReporter::OnSceneLoaded);
  Application::paused.Add(this, &ErrorReporter::OnApplicationPause);
}

void ErrorReporter::Disabled() {
  Log::RemoveHook(hook);
  Scenes::loaded.Remove(this, &ErrorReporter::OnSceneLoaded);
  Application::paused.Remove(this, &ErrorReporter::OnApplicationPause);
}

void ErrorReporter::OnSceneLoaded(Scene& loaded, Scenes::Mode) {
  scene = loaded.name;
  sceneLoadedAt = Time::running;
}

void ErrorReporter::Update() {
  for (const Fault& fault : std::exchange(heard, {})) Report(fault);
  if (enableMockErrors && Time::frame % 180 == 0) throw std::runtime_error("a mock error");
}

void ErrorReporter::Report(const Fault& fault) {
  bool isCompanyDevice = CompanyDevices::Instance().CompanyDevice();
  std::string version = DeviceIdPlugin::GetClientVersion();
  std::string exception = (isCompanyDevice ? "[DEV]" : "") + version + "_[Engine 1.1]" + fault.text;
  // The text names the component that was at work.
  bool isOld = std::ranges::any_of(log.Items(), [&](const Json& entry) { return entry["exception"] == exception; });
  if (isOld || timesSent >= maxSent) return;
  timesSent++;
  Store::SetInt("engine_crashed", 1);
  log.Add(Json::Object({{"exception", exception},
                        {"stack", fault.stack},
                        {"scene", scene},
                        {"game_state", ""},
                        {"time", Json(static_cast<float>(Time::running - sceneLoadedAt)).ToText()},
                        {"resumed", hasResumed ? "1" : "0"}}));
  App::ApiRequester().DoPost("/api/errors",
                             Json::Object({{"errorLog", log},
                                           {"deviceId", DeviceIdPlugin::GetDeviceId()},
                                           {"clientVersion", version},
                                           {"macAddress", DeviceIdPlugin::GetMacAddress()},
                                           {"platform", "android"},
                                           {"version", "free"},
                                           {"language", App::Title().GetCurrentLanguage()},
                                           {"user_id", App::Player().id}}),
                             {this, &ErrorReporter::OnReply});
  MRFDebug::Log(exception, "#FF0000", true);
}

void ErrorReporter::Describe(Members<ErrorReporter>& m) {
  m.field("maxSent", &ErrorReporter::maxSent).field("enableMockErrors", &ErrorReporter::enableMockErrors);
}
REGISTER(ErrorReporter, Component);
