/*
 * Checks which reminders the phone will show and when. SetUp stops the clock at 10:00 on 14 August
 * 2026, so due times can be compared as exact text. Reminders enter through direct posts, through
 * the notification managers or by pausing the application, and Waiting reads them back from one
 * shared list. Server settings are first written to the Store and then announced with
 * OnServerSync, in that order.
 */
#include "device/Reminders.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "engine/app/Application.h"
#include "engine/time/DeviceClock.h"
#include "player/Player.h"
#include "services/reminders/WGGenericNotificationsManager.h"
#include "services/reminders/WGRecaptureNotifications.h"
#include "tests/net/GameFixture.h"
#include "tracking/TrackingComponent.h"

namespace {
using enum NotificationType;

class RemindersTest : public GameFixture {
 protected:
  void SetUp() override {
    Options::current.data = folder.path;
    SetClock("2026-08-14 10:00");
    Begin("");
  }
  // The stopped clock and the data folder are global and would otherwise carry over into later
  // tests.
  void TearDown() override {
    GameFixture::TearDown();
    DeviceClock::Reset();
    Options::current.data.clear();
  }
  // Takes local time and converts it, because the clock is set in UTC. It then stands still, so no
  // real time slips into the due times.
  static void SetClock(const char* local) {
    DateTime time;
    DateTime::Parse(local, time);
    DeviceClock::StopAt(time.ToUtc());
  }
  static std::string Waiting() {
    std::string all;
    for (auto& reminder : Reminders::Waiting())
      all += reminder.when.ToLocal().ToText("dd HH:mm") + " " + reminder.message + "\n";
    return all;
  }
  static void TellKnobs(const char* section) {
    Store::SetText("knobs/generic_notifications", section);
    NotificationCenter::PostNotification(nullptr, "OnServerSync");
  }
};

TEST_F(RemindersTest, NobodyIsRemindedAtNightOrOfWhatIsPast) {
  // 03:00 and 23:30 are both put off to the eight o'clock hour of the 15th, while 22:59 may stay.
  // 09:00 is already past at 10:00 and becomes due at once. A single line waits after each post,
  // so a new LEVEL_ANSWER replaces the one before.
  for (auto [when, due] : {std::pair("2026-08-15 03:00", "15 08:00"), std::pair("2026-08-14 23:30", "15 08:30"),
                           std::pair("2026-08-14 22:59", "14 22:59"), std::pair("2026-08-14 09:00", "14 10:00")}) {
    DateTime time;
    DateTime::Parse(when, time);
    LocalNotificationsPlugin::PostNotification(LEVEL_ANSWER, time, "now");
    EXPECT_EQ(Waiting(), due + std::string(" now\n"));
  }
}

TEST_F(RemindersTest, EveryKindCanBeTakenBackAndSomeWaitOnlyOnce) {
  DateTime noon = DeviceClock::LocalNow().AddSeconds(7200);
  for (const char* pet : {"Biscuit", "Clover"}) {
    LocalNotificationsPlugin::PostNotification(QLR_PET_HUNGRY, noon, pet);
    LocalNotificationsPlugin::PostNotification(POST_AD, noon, pet);
  }
  // Four posts leave three reminders: one kind holds a reminder for each pet, in the other Clover
  // has replaced Biscuit.
  EXPECT_EQ(Waiting(), "14 12:00 Biscuit\n14 12:00 Clover\n14 12:00 Clover\n");
  LocalNotificationsPlugin::KillNotification(QLR_PET_HUNGRY, "Biscuit");
  LocalNotificationsPlugin::KillNotification(POST_AD);
  EXPECT_EQ(Waiting(), "14 12:00 Clover\n");
  LocalNotificationsPlugin::KillNotification(QLR_PET_HUNGRY);
  EXPECT_EQ(Waiting(), "");
}

TEST_F(RemindersTest, TheNewestWordWaitsAndComesOnceADay) {
  // A word is due one hour after it is sent. GYM replaces MY, which is still to come at 10:30. At
  // 12:00 the reminder of 11:30 has had its turn, so GUM plans nothing that day, yet lastNextWord
  // still takes it. MUG is sent a day and a minute after 11:30 and is planned again.
  for (auto [now, word, waiting] : {std::tuple("2026-08-14 10:00", "MY", "14 11:00 Clear level 1, the answer is MY!\n"),
                                    {"2026-08-14 10:30", "GYM", "14 11:30 Clear level 1, the answer is GYM!\n"},
                                    {"2026-08-14 12:00", "GUM", "14 11:30 Clear level 1, the answer is GYM!\n"},
                                    {"2026-08-15 11:31", "MUG", "15 12:31 Clear level 1, the answer is MUG!\n"}}) {
    SetClock(now);
    WGGenericNotificationsManager::SendLevelAnwserNotification(word, false);
    EXPECT_EQ(Waiting(), waiting);
    EXPECT_EQ(WGGenericNotificationsManager::Instance()->lastNextWord, word);
  }
}

TEST_F(RemindersTest, TheServerSwitchesThemOffAndNonsenseChangesNothing) {
  SetClock("2026-08-14 11:55");
  WGGenericNotificationsManager::SendDailyChallengeMorningReminder(12, false);
  WGGenericNotificationsManager::SendDailyBonusNotification(false);
  // Neither a bare number nor a text in place of the settings object may touch the two reminders
  // already planned.
  TellKnobs("7");
  TellKnobs(R"({"quillora_notifications": "on"})");
  EXPECT_EQ(Reminders::Waiting().size(), 2u);
  TellKnobs(R"({"quillora_notifications": {"dc_morning_reminder_enable": true}})");
  // A proper object counts as a whole: the daily bonus isn't named in it and goes. The reminder
  // falls on the 15th because 11:50 is five minutes gone.
  EXPECT_EQ(Waiting(), "15 11:50 Hurry, the Morning Challenge ends soon!\n");
  SetClock("2026-08-17 12:00");
  // The morning reminder repeats daily, so the list gives its next time after the present one.
  EXPECT_EQ(Waiting(), "18 11:50 Hurry, the Morning Challenge ends soon!\n");
}

TEST_F(RemindersTest, NewPlayersHearWhatOpensNextAndNothingThatIsPast) {
  // The account dates from 14:00 on the 14th, so the goals reminder at 14:00 on the 15th comes
  // exactly one day later.
  App::Player().createdAt = DeviceClock::UtcNow().AddSeconds(4 * 3600);  // in the afternoon
  App::Player().level = 13;
  App::Player().lifetimePlays = 1;
  TellKnobs("7");
  SetClock("2026-08-15 11:00");
  Application::SetPaused(true);
  EXPECT_TRUE(
      Waiting().starts_with("15 12:00 Keep it up! Puzzles become more challenging at higher levels!\n"
                            "15 14:00 Goals unlock soon. Keep going!\n"))
      << Waiting();
  Application::SetPaused(false);
  // Coming back clears what the pause had planned, so the texts looked for below stem from their
  // own pause.
  EXPECT_EQ(Waiting(), "");
  // The level at the time of the pause chooses which unlock is announced.
  for (auto [level, opens] : {std::pair(4, "special Events"), {60, "Letter collections"}, {100, "Categories"}}) {
    App::Player().level = level;
    Application::SetPaused(true);
    EXPECT_NE(Waiting().find(opens), std::string::npos) << Waiting();
    Application::SetPaused(false);
  }
  SetClock("2026-08-15 13:00");
  Application::SetPaused(true);
  EXPECT_EQ(Waiting(), "");
  Application::SetPaused(false);
}
TEST_F(RemindersTest, WhoLeavesAtOnceIsCalledBackOnceInTitlesThatDoSo) {
  SceneObject::Create("Recapture")->Add(*ClassInfo::Find("InstallRecapture"));
  Store::SetText("knobs/installrecapture", R"({"notification": {"enable": true, "level": 3, "message": "Back?"}})");
  NotificationCenter::PostNotification(nullptr, "OnServerSync");
  // The list is read after the return, so only a reminder that outlives the resume is seen.
  // Leaving in order to share counts as no departure.
  auto leave = [](TrackingComponent::AppPauseIntent reason) {
    TrackingComponent::SetCurrentIntent(reason);
    Application::SetPaused(true);
    Application::SetPaused(false);
    return Waiting();
  };
  EXPECT_EQ(leave(TrackingComponent::AppPauseIntent::Share), "");
  EXPECT_EQ(leave(TrackingComponent::AppPauseIntent::None), "14 10:00 Back?\n");
  LocalNotificationsPlugin::KillNotification(INSTALL_RECAPTURE);
  // Killing the first reminder empties the list, so a second one would show here; the call back is
  // not repeated.
  EXPECT_EQ(leave(TrackingComponent::AppPauseIntent::None), "");
}

TEST_F(RemindersTest, AReasonToComeBackIsNewOrElseTheOldest) {
  using enum WGRecaptureNotifications::RecaptureType;
  // The stored list runs from the oldest to the newest. 3 is absent from the first list and so is
  // new; in the second all have been sent and 3 is the oldest. The unknown 9 is passed over in the
  // third, which leaves 2.
  for (auto [sent, next] :
       {std::pair("[2, 0, 1, 4]", NEW_PUZZLES), {"[3, 2, 0, 1, 4]", NEW_PUZZLES}, {"[9, 2, 3, 0, 1, 4]", IQ}}) {
    Store::SetText("wg_recapture_installed_sent_notif", sent);
    EXPECT_EQ(WGRecaptureNotifications().GetRandonNotif(), next) << sent;
  }
}
}  // namespace
