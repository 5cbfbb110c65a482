/*
 * Moves the game's clock by an offset and checks who sees the change. The device's clock is
 * stopped at a fixed noon, so times can be compared exactly. The offset is kept in the store and
 * counts for UtcNow, ServerNow and Today on a listed device alone. Store, device clock and device
 * list are all global, so the fixture's destructor puts them back.
 */
#include <gtest/gtest.h>

#include "core/NotificationCenter.h"
#include "core/config/CompanyDevices.h"
#include "core/time/DateTimeCheat.h"
#include "core/time/MRFDateTime.h"
#include "device/DeviceIdPlugin.h"
#include "engine/app/Frame.h"
#include "engine/log/Log.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"

namespace {
class GameClockTest : public testing::Test {
 protected:
  // noon is already set here, because members are initialised before the constructor's body runs.
  GameClockTest() { DeviceClock::StopAt(noon); }
  ~GameClockTest() override {
    Store::Delete("DebugTimeDateCheat");
    DeviceClock::Reset();
    CompanyDevices::Instance() = {};
    Frame::End();
  }
  static void BeDeveloper() {
    // The list keeps its first answer, so a new one is needed before this device can count as
    // listed.
    CompanyDevices::Instance() = {};
    CompanyDevices::Instance().deviceIds = {{DeviceIdPlugin::GetDeviceId(), "this one"}};
  }

  const DateTime noon{2025, 3, 7, 12, 0, 0, DateTime::Kind::Utc};
};

class Refreshed : public Component {
 public:
  int count = 0;
  void OnDeferredReady() { count++; }
  static void Describe(Members<Refreshed>& m) { m.handler("OnDeferredReady", &Refreshed::OnDeferredReady); }
};
REGISTER(Refreshed, Component);

TEST_F(GameClockTest, OnlyADeveloperDeviceMovesTheClock) {
  CompanyDevices::Instance() = {};
  DateTimeCheat::AddDays(1, false);
  EXPECT_EQ(DateTimeCheat::UtcNow(), noon);
  EXPECT_EQ(DateTimeCheat::Today(), DeviceClock::LocalNow().Date());
  // The simulated time includes the offset even where UtcNow ignores it.
  EXPECT_EQ(DateTimeCheat::GetSimulatedUTCDateTime(), noon.AddDays(1));
  BeDeveloper();
  // The day added before the device was listed takes effect now, without being added again.
  EXPECT_EQ(DateTimeCheat::UtcNow(), noon.AddDays(1));
  EXPECT_EQ(DateTimeCheat::ServerNow(), noon.AddDays(1));
  EXPECT_EQ(DateTimeCheat::Today(), DeviceClock::LocalNow().Date().AddDays(1));
}

TEST_F(GameClockTest, TimedFeaturesLookAtAMovedClockAnew) {
  BeDeveloper();
  auto* refreshed = SceneObject::Create("o")->Add<Refreshed>();
  NotificationCenter::AddObserver(refreshed, "OnDeferredReady");
  // Passing false moves the clock quietly. The next call tells the observers, and the stored
  // offset is the sum: -90 + 30 = -60.
  DateTimeCheat::AddSeconds(-90, false);
  EXPECT_EQ(refreshed->count, 0);
  DateTimeCheat::AddSeconds(30);
  EXPECT_EQ(refreshed->count, 1);
  EXPECT_EQ(Store::GetInt("DebugTimeDateCheat"), -60);
  // A reset also tells the observers and deletes the entry instead of storing a zero.
  DateTimeCheat::ResetDate();
  EXPECT_EQ(refreshed->count, 2);
  EXPECT_FALSE(Store::Has("DebugTimeDateCheat"));
  EXPECT_EQ(DateTimeCheat::UtcNow(), noon);
}

TEST_F(GameClockTest, StoredDatesAreReadLeniently) {
  DateTime other(2000, 1, 1);
  // The month comes first: this is the 8th of March.
  EXPECT_EQ(MRFDateTime::Parse("03/08/2025 10:20:30", other), DateTime(2025, 3, 8, 10, 20, 30));
  EXPECT_EQ(MRFDateTime::Parse("soon", other), other);
  int errors = Log::ErrorCount();
  // An empty text gives the current time and logs one error, while an unreadable one returns the
  // fallback passed in.
  EXPECT_EQ(MRFDateTime::Parse(""), noon);
  EXPECT_EQ(Log::ErrorCount(), errors + 1);
}
}  // namespace
