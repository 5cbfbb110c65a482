/*
 * Plays one level on a stopped clock and checks what the timeline tracker tells a fake server. The
 * server callback flattens each event posted to /levels into a line of told: type, mode, word,
 * time since the start and time since the step before, both in milliseconds. Nothing is told until
 * the setting is on and a new tracker has started.
 */
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/time/DeviceClock.h"
#include "tests/net/GameFixture.h"
#include "tracking/WGTimelineTracker.h"

namespace {
class TimelineTest : public GameFixture {
 protected:
  TimelineTest() { DeviceClock::StopAt({2026, 8, 14, 12}); }
  ~TimelineTest() override { DeviceClock::Reset(); }

  // A run of the game in which somebody wants to know.
  void BeginListening() {
    Begin(server.url);
    App::Configuration().appConfig.uploadLevelGenerationStatistics = true;
    // The setting is on before the old tracker gives way, so the new one starts with it.
    WGTimelineTracker::Instance()->object->DestroyNow();
    SceneObject::Create("Timeline")->Add<WGTimelineTracker>();
    Pass(0.1f);
  }

  std::string told;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    Json body;
    Json::Parse(request.body, body);
    const Json& event = body["event_data"];
    if (request.path == "/levels")
      told += body["type"].AsText() + " " + body["game_mode"].AsText() + " " + event["word"].AsText() +
              (event["is_level_word"].AsBool() ? "! " : " ") + event["t_seconds"].ToText() + "+" +
              event["seconds"].ToText() + "\n";
    response.set_content("{}", "application/json");
  }};
};

TEST_F(TimelineTest, EachStepOfALevelIsToldWithItsTimeWhereTheTitleWantsThat) {
  Begin(server.url);
  WGTimelineTracker::LevelStarted("MEND", "MEND|END|MEN", GameModeForTracking::NormalProgression, "en");
  Pass(0.1f);
  EXPECT_EQ(told, "");

  BeginListening();
  WGTimelineTracker::LevelStarted("MEND", "MEND|END|MEN", GameModeForTracking::NormalProgression, "en");
  Pass(0.1f);
  for (const char* word : {"END", "MEND"}) {
    DeviceClock::Shift(TimeSpan::FromSeconds(1.5));
    WGTimelineTracker::WordSpelled(word);
    Pass(0.1f);
  }
  // Each shift adds 1500, so MEND comes at 3000 but 1500 after END.
  EXPECT_EQ(told,
            "LevelStart NormalProgression  0+\n"
            "SpellWord NormalProgression END 1500+1500\n"
            "SpellWord NormalProgression MEND! 3000+1500\n");

  told.clear();
  DeviceClock::Shift(TimeSpan::FromDays(2));
  BeginListening();
  // The new tracker tells of the level left open: two days are 172800000 milliseconds, and the
  // 3000 already played come on top.
  EXPECT_EQ(told, "Dropoff 0  172803000+\n");
}
}  // namespace
