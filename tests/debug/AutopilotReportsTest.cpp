/*
 * Runs an autopilot against a fake server and checks the reports that arrive there. The server's
 * handler sorts requests by path into batches of events and pictures and answers 500 to them,
 * which must not stop the run. The test reads both lists after Pass() has given the requests time
 * to arrive.
 */
#include "core/autopilot/AutopilotManager.h"
#include "engine/drawing/Screen.h"
#include "tests/net/GameFixture.h"

namespace {
class AutopilotReportsTest : public GameFixture {
 protected:
  // Nothing that it answers may disturb the run.
  void Answer(const httplib::Request& request, httplib::Response& response) {
    std::lock_guard guard(lock);  // several may come at once, in any order
    if (request.path == "/api/automated_tests/events") {
      Json body;
      Json::Parse(request.body, body);
      batches.push_back(body["events"].Items());
    }
    if (request.path == "/api/automated_tests/screenshots")
      pictures.push_back(request.get_file_value("fileUpload").content);
    response.status = 500;
  }

  std::mutex lock;
  std::vector<std::vector<Json>> batches;
  std::vector<std::string> pictures;
  // Declared last and so destroyed first, while the lock and the lists its handler writes to still
  // exist.
  FakeServer server{[this](auto& request, auto& response) { Answer(request, response); }};
};

TEST_F(AutopilotReportsTest, StepsComeInBatchesAndTheEndWithAPicture) {
  Screen::Open({.width = 108, .height = 192, .window = false});
  Begin(server.url);
  SceneObject* object = SceneObject::Create("Pilot");
  AutopilotManager* pilot = object->Add<AutopilotManager>();
  Pass(0.1f);
  AutopilotButton* button = object->Add<AutopilotButton>();
  for (int i = 0; i < 25; i++) pilot->TrackButtonPressed(*button);
  pilot->StopAutomation();
  Pass(0.5f);
  ASSERT_EQ(batches.size(), 3u);
  // Requests may overtake each other, so size tells them apart: 25 presses and the stop are 26
  // events, sent as 11, 11 and the remaining 4.
  std::ranges::sort(batches, std::greater(), &std::vector<Json>::size);
  EXPECT_EQ(batches[0].size(), 11u);
  EXPECT_EQ(batches[1].size(), 11u);
  EXPECT_EQ(batches[2].size(), 4u);
  // The stop is the last event, behind the three presses still waiting.
  EXPECT_EQ(batches[2][3]["event_name"], "auto_stop_actions");
  EXPECT_EQ(batches[0][0]["globals"]["Coins"], "500");
  ASSERT_EQ(pictures.size(), 1u);
  EXPECT_TRUE(pictures[0].starts_with("\x89PNG"));
  object->Destroy();
}
}  // namespace
