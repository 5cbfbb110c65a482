/*
 * Two notebooks listen through the one shared TrackerManager and write down what reaches them.
 * Events tracked before the manager is ready wait and go out in order once it is. Each tracker
 * passes on the events it was told to listen for, whole or cut down to one property.
 */
#include "tracking/Tracker.h"

#include <gtest/gtest.h>

#include "tracking/TrackerManager.h"

namespace {
// Writes down what its service gets.
struct Notebook : Tracker {
  std::string notes;
  void TrackEvent(const std::string& event, Json& properties) override {
    notes += event + properties.Write() + " ";
    properties.Set("level", "7");
  }
  void TrackProperty(const std::string& event, const std::string& property, const std::string& value) override {
    notes += event + " " + property + "=" + value + " ";
  }
};

class TrackerTest : public testing::Test {
 protected:
  // The manager outlives the test, so it is left not ready; otherwise the next test's events would
  // not wait.
  ~TrackerTest() override { manager.SetReady(false); }
  TrackerManager& manager = TrackerManager::Instance();
  Notebook first, second;
};

TEST_F(TrackerTest, AnEventReachesThoseWhoListenOnceTheyAreReady) {
  first.AddEvent("spent");
  second.AddEvent("spent");
  second.AddEvent("won");
  Json properties = Json::Object({{"amount", 5}});
  manager.Track("spent", properties);
  manager.Track("won");
  manager.AddTracker(&first);
  manager.AddTracker(&second);
  manager.AddTracker(&first);
  EXPECT_EQ(first.notes, "");
  manager.SetReady(true);
  manager.Track("lost");
  EXPECT_EQ(first.notes, R"(spent{"amount":5} )");
  EXPECT_EQ(second.notes, R"(spent{"amount":5,"level":"7"} won{} )");  // the first one's addition too
  EXPECT_EQ(properties.Count(), 1);
  // The earlier Track does not count here: the first TrackOnce still goes through, the second does
  // not.
  manager.TrackOnce("won");
  manager.TrackOnce("won");
  EXPECT_EQ(second.notes, R"(spent{"amount":5,"level":"7"} won{} won{} )");
}

TEST_F(TrackerTest, AFilterMayForwardOnePropertyOnly) {
  first.AddEvent("Spin Win", "Amount");
  first.AddEvent("Spin Win", "Level");  // the first one counts
  first.AddEvent("Hand Win");
  first.AddEvents("Win$", "Level");
  Json both = Json::Object({{"Amount", 2.5}, {"Level", 3}}), none = Json::Object();
  for (const char* event : {"Spin Win", "Hand Win", "Big Win", "Winner"}) {
    first.Track(event, both);
    first.Track(event, none);
  }
  // Spin Win keeps its first filter, Hand Win without one takes Level from the pattern, and Winner
  // does not end in Win. Without the wanted property nothing is told.
  EXPECT_EQ(first.notes, "Spin Win Amount=2.5 Hand Win Level=3 Big Win Level=3 ");
}
}  // namespace
