#pragma once

#include "engine/net/HttpClient.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/DateTime.h"
#include "net/JsonApiRequester.h"

// Tells the automation server how the game plays itself: events in batches, and pictures one after another. Where there
// is no such server it does nothing. What fails is lost, and disturbs no play.
class AutopilotRequester : public Component {
 public:
  void SendEvent(Json eventData, bool sendImmediately);
  // `taken` is called as soon as the game may go on.
  void TakeScreenshot(int64_t actionTimestamp, const std::string& uniqueTag, Action taken);

  bool HasServer() const { return apiRequester != nullptr; }
  void Finish() { SendBatch(); }  // the run is over
  bool IsBusy() const { return requests > 0 || capturing || !screenshots.empty(); }

 private:
  static constexpr size_t cachedEvents = 10;
  struct Screenshot {
    int64_t actionTimestamp;
    std::string uniqueTag, file;
  };

  void Start() override;
  void SendBatch();
  void OnBatchSent(const Json& reply);
  Routine Capture(Screenshot screenshot, Action taken);
  void Upload();

  std::string server;
  std::unique_ptr<JsonApiRequester> apiRequester;  // none without a server
  HttpClient client;
  std::vector<Json> events;
  std::vector<Screenshot> screenshots;  // the first one is on its way
  int requests = 0;
  bool capturing = false;
  std::string startSession;
};
