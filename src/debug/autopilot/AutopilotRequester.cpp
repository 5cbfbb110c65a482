/*
 * Gathers events into JSON batches and uploads pictures as forms. Start settles the server; where
 * there is none, apiRequester stays empty, SendEvent drops its event and TakeScreenshot calls back
 * at once. A picture is covered by capturing until it is encoded, and by its place in screenshots
 * until its upload is answered. Together with the count of open batches, these tell IsBusy whether
 * work is left.
 */
#include "debug/autopilot/AutopilotRequester.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/drawing/Screen.h"
#include "engine/interface/Stage.h"
#include "engine/time/DeviceClock.h"

namespace {
const ApplicationConfig& Config() { return App::Configuration().appConfig; }
}  // namespace

void AutopilotRequester::Start() {
  startSession = DeviceClock::UtcNow().ToText("MM/dd/yyyy HH:mm:ss");
  server = Config().automationURL.empty() ? App::ApiRequester().ServerURL() : Config().automationURL;
  if (!server.empty()) apiRequester = std::make_unique<JsonApiRequester>(server, "", false);
}

void AutopilotRequester::SendEvent(Json eventData, bool sendImmediately) {
  if (!apiRequester) return;
  eventData.Set("start_time", startSession);
  events.push_back(std::move(eventData));
  // With cachedEvents at 10, the eleventh event sends the batch. An urgent one takes along all
  // that are waiting.
  if (sendImmediately || events.size() > cachedEvents) SendBatch();
}

void AutopilotRequester::SendBatch() {
  if (events.empty()) return;
  // The exchange empties the list in the same step, so events that come during the request go into
  // the next batch.
  Json body = Json::Object({{"events", Json::Array(std::exchange(events, {}))}, {"valid", Config().automationMarker}});
  requests++;
  apiRequester->DoPost("/api/automated_tests/events", body, {this, &AutopilotRequester::OnBatchSent});
}

void AutopilotRequester::OnBatchSent(const Json& reply) {
  requests--;
  if (!reply["success"].AsBool()) Log::Info("[AUTOPILOT]: A batch of events is lost");
}

void AutopilotRequester::TakeScreenshot(int64_t actionTimestamp, const std::string& uniqueTag, Action taken) {
  if (!apiRequester) return taken();
  Capture({actionTimestamp, uniqueTag, {}}, taken);
}

// Without a window nothing is drawn, and sizes that have changed since settle in the second frame.
Routine AutopilotRequester::Capture(Screenshot screenshot, Action taken) {
  capturing = true;
  bool drawing = std::exchange(Stage::drawing, true);
  Stage::changes++;
  for (int frame = 0; frame < 3; frame++) co_await EndOfFrame{};
  Stage::drawing = drawing;
  screenshot.file = Screen::Pixels().EncodePng();
  capturing = false;
  screenshots.push_back(std::move(screenshot));
  // With more than one in the list an upload is already running, and its callback will get to this
  // one. Play goes on without waiting for it.
  if (screenshots.size() == 1) Upload();
  taken();
}

void AutopilotRequester::Upload() {
  const Screenshot& next = screenshots.front();
  std::string timestamp = std::to_string(next.actionTimestamp);
  HttpRequest request{.method = "POST", .url = server + "/api/automated_tests/screenshots"};
  if (server.starts_with("https:")) request.pinnedKey = Config().automationKey;
  request.Form({{"actionTimestamp", timestamp},
                {"startTime", startSession},
                {"uniqueTag", next.uniqueTag},
                {"game", Config().gameName},
                {"valid", Config().automationMarker}},
               {"fileUpload", timestamp + ".png", "image/png", next.file});
  client.Send(std::move(request), [this, timestamp](const HttpAnswer& answer) {
    if (answer.IsGood())
      Log::Info("[AUTOPILOT]: Form upload complete!");
    else
      Log::Info("[AUTOPILOT]: Error on uploading screenshot: " + timestamp +
                ", error: " + (answer.message.empty() ? std::to_string(answer.status) : answer.message));
    // Removed only after the answer, good or bad: as long as the picture is in the list, Capture
    // starts no second upload beside it.
    screenshots.erase(screenshots.begin());
    if (!screenshots.empty()) Upload();
  });
}

REGISTER(AutopilotRequester, Component);
