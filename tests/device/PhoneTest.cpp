/*
 * Checks adverts, reminders and launch links on the simulated phone. Show() loads an advert, waits
 * a frame for it and shows it with callbacks that write to heard. The tests then answer the sheet
 * by name, by the escape key or through Phone::person, and compare what was called and whether the
 * game is paused. Reminders and links are read back through LaunchLinks until they are marked as
 * consumed.
 */
#include "device/Phone.h"

#include <gtest/gtest.h>

#include "device/Adverts.h"
#include "device/LaunchLinks.h"
#include "device/Reminders.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class PhoneTest : public testing::Test {
 protected:
  PhoneTest() {
    Options::current.data = folder.path;
    Options::current.server = "http://game.example";
    Screen::Open({.width = 360, .height = 640, .window = false});
  }
  ~PhoneTest() override {
    // Screen and options are global, so they are put back for the next test.
    Screen::Close();
    Options::current.data.clear();
    Options::current.server.clear();
  }
  static void Frames(int count) {
    for (int i = 0; i < count; i++) Frame::Run(1 / 60.f);
  }
  void Show(Adverts::Kind kind) {
    Adverts::Load(kind, {});
    Frames(1);
    ASSERT_TRUE(Adverts::IsReady(kind));
    Adverts::Show(kind, {.failedToDisplay = [&] { heard += "failed "; },
                         .clicked = {},
                         .rewarded = [&] { heard += Application::IsPaused() ? "reward " : "late "; },
                         .hidden = [&] { heard += "hidden "; }});
  }

  TestFolder folder;
  std::string heard;
};

TEST_F(PhoneTest, AVideoPaysOnlyAtItsEndAndBeforeTheGameGoesOn) {
  Show(Adverts::Kind::Video);
  EXPECT_FALSE(Application::IsPaused());  // a phone pauses the game in a moment of its own
  Frames(1);
  EXPECT_TRUE(Application::IsPaused());
  // The order in heard matters: the reward comes first, while the game is paused, and then the
  // advert is hidden.
  Phone::Choose("finish");
  EXPECT_FALSE(Application::IsPaused());
  EXPECT_EQ(heard, "reward hidden ");
  EXPECT_FALSE(Adverts::IsReady(Adverts::Kind::Video));  // each is seen once

  heard.clear();
  Show(Adverts::Kind::Video);
  Frames(1);
  // Leaving early closes the video and lets the game go on, but without the reward.
  Input::Add({InputEvent::Kind::KeyDown, {}, SDLK_ESCAPE, false, {}});
  Frames(1);
  EXPECT_EQ(heard, "hidden ");
  EXPECT_FALSE(Application::IsPaused());
}

TEST_F(PhoneTest, TheGameThatPlaysItselfFindsItsWayOut) {
  // Picks the second choice on whichever sheet is up, so one frame must be enough to get through
  // them. It is reset below, as it would answer for later tests too.
  Phone::person = [](const Phone::Sheet&) { return size_t(1); };  // to the shop, and back from there
  Show(Adverts::Kind::Video);
  Frames(1);
  Phone::person = {};
  EXPECT_EQ(heard, "hidden ");
  EXPECT_EQ(Phone::Shown(), nullptr);
  EXPECT_FALSE(Application::IsPaused());
}

TEST_F(PhoneTest, AnAdvertMayBeMissingOrFail) {
  // Loading works and showing fails: failedToDisplay is called alone, without hidden, and the game
  // must not stay paused.
  Adverts::answer = Adverts::Answer::CannotDisplay;
  Show(Adverts::Kind::Page);
  Frames(1);
  EXPECT_EQ(heard, "failed ");
  EXPECT_FALSE(Application::IsPaused());
  Adverts::answer = Adverts::Answer::NothingLoaded;
  // Starts as true, so that false can have come from the callback and nowhere else.
  bool loaded = true;
  Adverts::Load(Adverts::Kind::Page, [&](bool done) { loaded = done; });
  Frames(1);
  EXPECT_FALSE(loaded);
  Adverts::answer = Adverts::Answer::Good;
}

TEST_F(PhoneTest, ATappedReminderIsGoneAndItsDataStaysUntilItIsUsed) {
  // Far in the future, so the reminders do not fall due during the test.
  DateTime noon(2126, 8, 14, 12, 0, 0, DateTime::Kind::Utc);
  Reminders::Set({.type = 15, .title = "Later", .message = "one", .when = noon.AddDays(1), .data = "{}", .image = {}});
  Reminders::Set(
      {.type = 7, .title = "First", .message = "two", .when = noon, .data = R"({"credits":5})", .image = {}});
  ASSERT_EQ(Reminders::Waiting().size(), 2u);
  // The one set second is due a day earlier and must come first.
  EXPECT_EQ(Reminders::Waiting()[0].when, noon);
  Reminders::Tap(Reminders::Waiting()[0]);
  EXPECT_EQ(Reminders::Waiting().size(), 1u);
  // Tapping has moved the data here, where it stays readable until the game reports it as used.
  EXPECT_EQ(LaunchLinks::NotificationData(), R"({"credits":5})");
  LaunchLinks::Consumed("");
  EXPECT_EQ(LaunchLinks::NotificationData(), "");
}

TEST_F(PhoneTest, ALinkThatComesWhileAnotherIsDealtWithStays) {
  LaunchLinks::Open("first");
  std::string link = LaunchLinks::Action();
  LaunchLinks::Open("second");
  // Names the link that was dealt with. The second has taken its place by now and must survive
  // this call.
  LaunchLinks::Consumed("first");
  EXPECT_EQ(link, R"({"identifier":"first","action":"first"})");
  EXPECT_EQ(LaunchLinks::Action(), R"({"identifier":"second","action":"second"})");
  LaunchLinks::Consumed("second");
  EXPECT_EQ(LaunchLinks::Action(), "");
}
}  // namespace
