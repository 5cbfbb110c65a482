/*
 * Checks when repeated and delayed work runs, in frames that the tests step by hand. The jobs
 * append to one string, told, so both their order and their frame numbers can be compared. The
 * last test expects to find no AsyncExecution at its start, so the tests before it must not leave
 * theirs behind.
 */
#include <gtest/gtest.h>

#include "core/time/AsyncExecution.h"
#include "core/time/FixedIntervalUpdater.h"
#include "core/time/FrameSkipper.h"
#include "core/time/Timer.h"
#include "engine/app/Frame.h"

namespace {
class UpdatersTest : public testing::Test {
 protected:
  void TearDown() override { Frame::End(); }
  void Frames(int count, float seconds = 1 / 60.f) {
    // The number goes up before the frame runs, so a job in the first frame notes 1.
    for (int i = 0; i < count; i++) frame++, Frame::Run(seconds);
  }
  Action Note(const char* what = "") {
    return Action([this, what] { told += what + std::to_string(frame) + " "; });
  }

  int frame = 0;
  std::string told;
};

TEST_F(UpdatersTest, AFrameSkipperRunsInItsFirstFrameAndThenAfterEachPeriod) {
  auto* skipper = SceneObject::Create("o")->Add<FrameSkipper>();
  skipper->updateLogic = Note();
  Frames(31);
  skipper->framesToSkip = 10;
  Frames(10);
  // The count stands still meanwhile: frames 42 to 141 run nothing, and the next run comes ten
  // frames later, at 151.
  skipper->disableSkip = true;
  Frames(100);
  skipper->disableSkip = false;
  Frames(10);
  EXPECT_EQ(told, "1 31 41 151 ");
}

TEST_F(UpdatersTest, AFixedIntervalUpdaterGoesByGameTimeUntilItIsSwitchedOff) {
  auto* updater = SceneObject::Create("o")->Add<FixedIntervalUpdater>();
  updater->updateLogic = Note();
  updater->updateInterval = 0.25f;
  // After frame 1, the 0.25 s are first passed in frame 4, at 0.3 s, and again in frame 7.
  Frames(7, 0.1f);
  EXPECT_EQ(told, "1 4 7 ");
  updater->object->SetActive(false);
  updater->object->SetActive(true);
  Frames(7, 0.1f);
  EXPECT_EQ(told, "1 4 7 ");
}

TEST_F(UpdatersTest, DelayedTasksDieWithTheirOwner) {
  SceneObject* stays = SceneObject::Create("stays");
  SceneObject* goes = SceneObject::Create("goes");
  for (SceneObject* object : {stays, goes}) {
    auto* component = object->Add<FrameSkipper>();
    Timer::Schedule(component, 0.15f, [this, object] { told += object->name + " "; });
    AsyncExecution::Instance()->Async(Action(component, [this, object] { told += "async-" + object->name + " "; }),
                                      0.15f);
  }
  goes->Destroy();
  Frames(3, 0.1f);
  EXPECT_EQ(told, "stays async-stays ");
}

TEST_F(UpdatersTest, WorkIsSpreadOverFramesInBatches) {
  AsyncExecution::Instance()->MultiAsync<int>(
      {1, 2, 3, 4, 5}, [this](int i) { told += std::to_string(i); }, 2);
  // The bar marks where the call returned: 1, 2 and the odd one, 5, ran inside it, while 3 and 4
  // waited a frame.
  told += "|";
  Frames(1);
  EXPECT_EQ(told, "125|34");
}

TEST_F(UpdatersTest, HaltingMakesNoRunnerButStopsAPresentOne) {
  AsyncExecution::StopAllExecution();
  EXPECT_FALSE(AsyncExecution::InstanceExists());
  AsyncExecution::Instance()->Async(Note(), 0);
  // Even with a delay of 0 the job has not run yet, so it can still be stopped here.
  AsyncExecution::StopAllExecution();
  Frames(2);
  EXPECT_EQ(told, "");
}
}  // namespace
