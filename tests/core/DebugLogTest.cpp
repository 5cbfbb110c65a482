/*
 * Drives four debugging aids and compares their visible results: a running log, a stash of events
 * by service, a fading message and a clock's date label. The log and the stash are reached through
 * static calls, so what one test writes outlasts it. The log test therefore starts with Forget and
 * puts the running time back at its end. The two tests that make scene objects finish with
 * Frame::End, which clears them away.
 */
#include <gtest/gtest.h>

#include "core/LogStash.h"
#include "core/MRFDebug.h"
#include "core/time/DateTimeCheat.h"
#include "debug/overlays/DebugMessageDisplay.h"
#include "engine/app/Frame.h"
#include "engine/objects/Templates.h"
#include "engine/time/Time.h"
#include "engine/values/Strings.h"

namespace {
TEST(MRFDebugTest, LinesAreStampedCutToTheNewestAndFrozenByTheFirstError) {
  MRFDebug::Forget();
  // The stamp comes from Time::running: 5.5 is padded to 0005.50s, while 12345.5 below simply
  // takes five digits.
  double before = std::exchange(Time::running, 5.5);
  MRFDebug::Log("begun", "#FFFFFF");
  EXPECT_EQ(MRFDebug::GetLogs(), "0005.50s: <color=#FFFFFF>begun</color>\n");
  std::string accents;
  // An é takes two bytes in UTF-8, so this text is far longer in bytes than in characters. Stamp
  // and tags push it over the limit, and the oldest part is cut off.
  for (size_t i = 0; i < MRFDebug::maxLength; i++) accents += "é";
  MRFDebug::Log(accents, "#FFFFFF");
  EXPECT_EQ(Strings::Length(MRFDebug::GetLogs()), MRFDebug::maxLength);
  EXPECT_TRUE(MRFDebug::GetLogs().ends_with("é</color>\n"));
  Time::running = 12345.5;
  MRFDebug::Log("broken", "#E4784B", true);
  // The error before this line froze the log, so "after" leaves no trace.
  MRFDebug::Log("after", "#FFFFFF");
  EXPECT_TRUE(MRFDebug::GetLogs().ends_with("12345.50s: <color=#E4784B>broken</color>\n"));
  Time::running = before;
}

TEST(LogStashTest, KeepsTheTwentyNewestOfEachServiceAndCountsOn) {
  EXPECT_EQ(LogStash::GetStash("none"), nullptr);
  for (int i = 1; i <= 21; i++) LogStash::Stash("adverts", "shown", Json::Object({{"a", "x"}, {"b", "y"}}));
  const LogStash::Events& events = *LogStash::GetStash("adverts");
  ASSERT_EQ(events.size(), LogStash::MaxPerStash);
  // Of 21 events number 1 has dropped out, which leaves 21 at the front and 2 at the back.
  EXPECT_EQ(events.front().ToText(), R"(21) shown with: {"a":"x", "b":"y"})");
  EXPECT_EQ(events.back().index, 2);
}

TEST(DebugMessageDisplayTest, AMessageFadesInAndOutAndANewOneBeginsAnew) {
  auto frames = [](int count) {
    while (count--) Frame::Run(0.05f);
  };
  DebugMessageDisplay::DisplayMessage("first", 1);
  SceneObject* message = Objects::Find("DebugMessageDisplay/Message");
  ASSERT_TRUE(message);
  auto alpha = [&] { return message->IsActive() ? *message->Get<CanvasGroup>()->alpha : -1; };
  frames(6);
  EXPECT_EQ(alpha(), 1);
  // The first message is now 0.8 seconds old. The 15 frames after the second one bring it to 1.55,
  // past its end, yet the second must still be fully visible.
  frames(10);
  DebugMessageDisplay::DisplayMessage("second", 1);
  EXPECT_EQ(alpha(), 0);
  frames(15);  // the first one's time is over
  EXPECT_EQ(alpha(), 1);
  EXPECT_EQ(message->GetBelow<Text>()->text, "second");
  frames(15);
  EXPECT_EQ(alpha(), -1);
  Frame::End();
}

TEST(ClockDisplayTest, TellsTheDateWhileTheGamesClockIsMoved) {
  SceneObject* date = Templates::Load("ui/debug/Clock")->Instantiate()->Find("Date");
  EXPECT_FALSE(date->IsActive());
  for (int days : {3, -3}) {
    // The second round takes back the three days of the first, so the offset is zero again and the
    // date hides.
    DateTimeCheat::AddDays(days, false);
    EXPECT_EQ(date->IsActive(), days > 0);
  }
  Frame::End();
}
}  // namespace
