/*
 * Follows the daily goals from counted progress to the paid reward, both on a bare ChallengeTask
 * and through the controller of a running game. The fixture writes the player's state to the store
 * before Begin(), and the tests then feed in events and read back tasks and balance. Tuning values
 * and the clock are changed the same way, from outside, with a second Begin() where new values
 * must be read.
 */
#include "collections/pets/QLRPetsManager.h"
#include "core/app/App.h"
#include "daily/goals/WGChallengeController.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/time/DeviceClock.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {

TEST(ChallengeTaskTest, ACollectionUsesUpAllTargetsReached) {
  struct Case {
    int progress, target, increment, most, leftProgress, leftTarget;
  };
  // The last case takes two rounds: 25 - 10 leaves 15 and the target 12 is held at 11, then 15 -
  // 11 leaves 4, which is below 11.
  for (const Case& c : {Case{10, 10, 2, 100, 0, 12}, {110, 100, 50, 2500, 10, 150}, {25, 10, 2, 11, 4, 11}}) {
    ChallengeTask task{ChallengeType::ExtraWords, c.progress, c.target};
    task.Complete(c.increment, c.most);
    EXPECT_EQ(task.progress, c.leftProgress);
    EXPECT_EQ(task.target, c.leftTarget);
  }
}

class GoalsTest : public GameFixture {
 protected:
  void SetUp() override {
    Store::Open(folder.path / "device");
    Store::SetInt("player_client_created", 1);
    Store::SetInt("player_level", 30);
    Store::Flush();
    Begin("");
  }
  void TearDown() override {
    // The stopped clock is global and would otherwise reach into later tests.
    DeviceClock::Reset();
    GameFixture::TearDown();
  }
  static WGChallengeController& Goals() { return *WGChallengeController::Instance(); }
  // Indexes by the enum's value, so the list must hold the tasks in the order of ChallengeType.
  static const ChallengeTask& Task(ChallengeType kind) { return Goals().GetAllTasks()[static_cast<size_t>(kind)]; }
};

TEST_F(GoalsTest, ReachingAGoalIsToldOnceAndPaysOnce) {
  int told = 0;
  // Adds 1 for a call with reached set and 0 for plain progress, so the step from 110 to 130 must
  // not report the goal again.
  Goals().onAnyChallengeProgress.Add({[&](bool reached, ChallengeType) { told += reached; }});
  for (int pears : {90, 20, 20}) GoldenPearsManager::AwardPear(pears, "");
  EXPECT_EQ(told, 1) << "90, 110, 130 of 100";

  Decimal before = CurrencyController::GetBalance();
  EXPECT_TRUE(Goals().TryCompleteChallenge(ChallengeType::CollectSecondaryCurrency));
  EXPECT_FALSE(Goals().TryCompleteChallenge(ChallengeType::CollectSecondaryCurrency));
  EXPECT_EQ(CurrencyController::GetBalance() - before, 25);
  // 130 - 100 = 30 stays as progress towards the next target of 150, which is why the second
  // attempt failed.
  EXPECT_EQ(Task(ChallengeType::CollectSecondaryCurrency).progress, 30);
  EXPECT_EQ(Task(ChallengeType::CollectSecondaryCurrency).target, 150);
}

TEST_F(GoalsTest, AFedPetAddsToExtraWords) {
  QLRPet& jasper = *QLRPetsManager::GetPetWithPassiveAbility(QLRPetsPassiveAbility::INCREASE_COINS_REWARD_EXTRA_WORDS);
  jasper.MarkUnlocked();
  jasper.MarkFed();
  jasper.levelIndex = 9;
  for (int words = 0; words < 10; words++) Goals().OnExtraWordFound();
  Decimal before = CurrencyController::GetBalance();
  EXPECT_TRUE(Goals().TryCompleteChallenge(ChallengeType::ExtraWords));
  // 25 is the goal's own reward and 13 the part the pet adds. Hints, which this pet does not help
  // with, get 0 extra.
  EXPECT_EQ(CurrencyController::GetBalance() - before, 25 + 13);
  EXPECT_EQ(WGChallengeController::GetExtraChallengeReward(ChallengeType::UseAnyHint), 0);
}

TEST_F(GoalsTest, ProgressFromAnotherDeviceIsNotOverwritten) {
  Goals().OnExtraWordFound();
  // Replaces the saved goals behind the controller's back. The next word must count on from 7,
  // giving 8 rather than 2, and the unknown id and the bare number must be passed over.
  App::Player().challengeData = R"([{"id": 0, "pr": "7", "t": "12"}, {"id": 2, "pr": "1", "t": "0"}, {"id": 77}, 5])";
  Goals().OnExtraWordFound();
  EXPECT_EQ(Task(ChallengeType::ExtraWords).progress, 8);
  EXPECT_TRUE(Goals().TryCompleteChallenge(ChallengeType::UseAnyHint)) << "a target of 0 must not count for ever";
}

TEST_F(GoalsTest, InvitationsCountOnSomeDays) {
  EXPECT_FALSE(Goals().WillOpen(ChallengeType::FriendInvite));
  Store::SetText("word_gameplay",
                 R"({"hint_cost": 120, "ags": {"goals": {"fi": {"init": 1, "inc": 1, "max": 5, "m_d": 3, "d": 4},
                                                        "hnts": {"init": 0, "inc": 1, "max": 5}}}})");
  Store::Flush();
  DeviceClock::StopAt(DateTime(2026, 8, 1, 12));
  Begin("");
  auto open = [](double days) {
    DeviceClock::StopAt(DateTime(2026, 8, 1, 12).AddDays(days));
    return Goals().CheckChallengeAvailable(ChallengeType::FriendInvite);
  };
  // Open for 3 days, then closed for 4. The checks run from left to right and move the clock with
  // them, so it stands at day 7.1 when the invitation is sent.
  EXPECT_TRUE(open(0) && open(3) && !open(3.1) && !open(7) && open(7.1));
  Goals().OnInviteSent();
  // The invitation closes the goal for 4 days from 7.1, so it opens again after 11.1 and stays
  // open until 14.1.
  EXPECT_TRUE(!open(8) && !open(11) && open(11.2) && open(14) && !open(14.2));
  EXPECT_EQ(Task(ChallengeType::UseAnyHint).target, 3) << "values that make no sense change nothing";
}
}  // namespace
