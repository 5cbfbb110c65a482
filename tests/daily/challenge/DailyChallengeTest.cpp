/*
 * Plays daily challenge levels against a game server and a clock that stands still, and checks
 * points, stars, retry prices and what is kept when a game is killed. The first test reads the
 * economy from JSON alone. The others go through the fixture: SetUp() fills the store and calls
 * Start(), then Play() or Retry() opens a level and Finish() swipes its words. Start() may be
 * called again within a test, and the server and the stored data are then still those of the game
 * before.
 */
#include "collections/pets/QLRPetsManager.h"
#include "core/time/DateTimeCheat.h"
#include "daily/WGDailyChallengeManager.h"
#include "engine/storage/Stored.h"
#include "engine/time/DeviceClock.h"
#include "player/Player.h"
#include "server/GameServer.h"
#include "tests/play/LevelFixture.h"

namespace {
TEST(DailyChallengeEconomyTest, WhatMakesNoSenseChangesNothing) {
  DailyChallengeEconomy economy;
  Json told;
  ASSERT_TRUE(Json::Parse(R"({
    "retry_costs": {"current_day": 60, "missed_days": 90}, "required_monthly_stars": "80",
    "challenge_definition": {"min_req_length": 3, "coin_rew": 20, "golden_rewards": [5, 10, 20, 40],
      "s_thr": [20, 45, 70], "letters_word_count": {"5": [6, "8"], "6": [6, 9]}},
    "star_tiers": [{"max": "10", "prob": {"6": 0.2, "5": "0.7"}}, {"max": 50, "prob": {"5": 1}}]})",
                          told));
  economy.Read(told);
  ASSERT_TRUE(economy.CanMakeLevels());
  EXPECT_EQ(economy.requiredMonthlyStars, 80);
  // The shares are added up in the order they are listed: a roll below 0.2 gives 6 letters, and
  // from 0.2 on it is 5.
  EXPECT_EQ(economy.Tier(10).Letters(0.1f), 6);
  EXPECT_EQ(economy.Tier(10).Letters(0.2f), 5);
  EXPECT_EQ(economy.Tier(10).Letters(1), 5);   // past the last share
  EXPECT_EQ(economy.Tier(500).Letters(0), 5);  // past the last tier

  // These texts are well-formed JSON with useless content. They are read into the same economy one
  // after another, so a bad value that got in would also show in the rounds after it.
  for (const char* nonsense :
       {R"("gold")", R"({"star_tiers": []})", R"({"star_tiers": [{"max": 10}]})",
        R"({"star_tiers": [{"max": 1, "prob": {}}]})",
        R"({"challenge_definition": {"s_thr": [], "coin_rew": -5, "letters_word_count": {"5": [0, 3]}}})",
        R"({"retry_costs": {"current_day": "free"}, "required_monthly_stars": 0})"}) {
    Json wrong;
    ASSERT_TRUE(Json::Parse(nonsense, wrong));
    economy.Read(wrong);
    EXPECT_TRUE(economy.CanMakeLevels()) << nonsense;
    // Two letter counts, 6 and 5, belong to the first tier that was read above. A tier taken over
    // from the nonsense would have fewer.
    EXPECT_EQ(economy.Tier(0).probabilities.size(), 2) << nonsense;
    EXPECT_EQ(economy.challengeDefinition.coinReward, 20);
    EXPECT_EQ(economy.retryCostCurrentDay, 60);
    EXPECT_EQ(economy.requiredMonthlyStars, 80);
  }
}

// A player of level 30 with a game server, on the evening of 31 July.
class DailyChallengeTest : public LevelFixture {
 protected:
  void SetUp() override {
    LevelFixture::SetUp();
    // Ten minutes before the month ends, so that a test can cross into August by moving the clock
    // a little.
    SetClock(DateTime(2026, 7, 31, 23, 50));
    Store::Open(folder.path / "device");
    Store::SetInt("player_level", 30);
    Store::SetInt("player_client_created", 1);
    Store::SetText("qlrpet_AMBER", R"({"unlocked": true})");
    Stored<bool, EncryptedStore>{"gaFtuxShown"} = true;  // the first pears would be explained
    Store::Flush();
    Start();
  }
  void TearDown() override {
    LevelFixture::TearDown();
    DeviceClock::Reset();
  }
  void Start() {
    Begin(server.Url());
    PlayingLevel::Load();
    QLDataParser::Instance()->ReInitialize();  // another test may have had other files
    Pass(1);
    ASSERT_TRUE(Manager().HasEconomy());
  }
  // The times in these tests are local and the device clock takes UTC, so they hold in whatever
  // time zone the tests run.
  static void SetClock(const DateTime& local) { DeviceClock::StopAt(local.ToUtc()); }

  static WGDailyChallengeManager& Manager() { return *WGDailyChallengeManager::Instance(); }
  static DailyChallengeGameLevel& Level() { return Manager().CurrentLevel(); }
  static void Play(const DateTime& day, bool morning) {
    Manager().Play(day, morning);
    Pass(4);
  }
  // Finds so many marked words, and then the others.
  static void Finish(int marked) {
    // The limit of 20 ends the loop should a swipe not be accepted and the word stay hidden.
    for (int word = 0; word < 20 && !WordRegion::Instance()->GetHiddenWords().empty(); word++) {
      auto hidden = WordRegion::Instance()->GetHiddenWords();
      std::string wanted = Level().currentSunMoonWord;
      // Takes the marked word out of the choice so that front() is an unmarked one. When it is the
      // last word left it must stay, or the list would be empty.
      if (hidden.size() > 1) std::erase(hidden, wanted);
      Swipe(marked-- > 0 ? wanted : hidden.front());
    }
    Pass(2);
  }

  // Belongs to the fixture and not to Start(), so a restarted game finds the same server state.
  // Mail is dropped.
  GameServer server{{.folder = folder.path / "state", .settings = folder.path / "settings.json", .mail = [](auto&) {}}};
};

TEST_F(DailyChallengeTest, EachMarkedWordIsAPointAndThreeOfFourMakeAllStars) {
  Play(DateTimeCheat::Today(), false);
  int answers = Level().gameLevel->actualWordCount;
  std::vector<int> stars;
  for (int i = 0; i < answers; i++) {
    Swipe(Level().currentSunMoonWord);
    EXPECT_EQ(Level().points, i + 1);
    stars.push_back(Level().stars);
  }
  for (int i = 0; i < answers; i++) {
    int share = (i + 1) * 100;
    // Compares shares in whole numbers, without dividing. With 4 answers, one word gives 100 > 80
    // and one star, two give 200 > 180 and two stars, three give 300 > 280 and all three.
    EXPECT_EQ(stars[static_cast<size_t>(i)], (share > 20 * answers) + (share > 45 * answers) + (share > 70 * answers))
        << i;
  }
}

TEST_F(DailyChallengeTest, ALevelOfTheLastDayLeavesTheNewMonthEmpty) {
  Play(DateTimeCheat::Today(), false);
  Swipe(Level().currentSunMoonWord);
  // Midnight passes while the level is open. Its stars still go to the player's total, but
  // August's history must start at 0.
  SetClock(DateTime(2026, 8, 1, 0, 2));
  Finish(20);
  EXPECT_EQ(App::Player().dcStars, 3);
  App::Title().LoadScene(SceneType::Lobby, true);
  Pass(2);
  EXPECT_EQ(Manager().MonthHistory().Stars(), 0);
  EXPECT_EQ(Manager().Status().today, DateTime(2026, 8, 1));
}

// As many as the price says, once, and once more for nothing when the level was lost.
TEST_F(DailyChallengeTest, AMissedLevelIsPaidOnce) {
  DateTime yesterday = DateTimeCheat::Today().AddDays(-1), dayBefore = yesterday.AddDays(-1);
  auto retry = [](const DateTime& day, bool morning) {
    return Manager().Retry(day, morning, Manager().GetRetryCostInfo(day, morning));
  };
  // Two missed levels at 90 each leave 10, too little for a third, so a retry that succeeds from
  // here on was free.
  App::Player().SetCredits(190);
  ASSERT_TRUE(retry(dayBefore, true));
  Pass(4);
  ASSERT_TRUE(retry(yesterday, true));
  Pass(4);
  EXPECT_EQ(App::Player().Credits(), 10);
  Start();  // the game was killed
  ASSERT_TRUE(retry(yesterday, true));
  Pass(4);
  EXPECT_EQ(App::Player().Credits(), 10);
  // The free start after the restart has used up what was paid, so the price is back at 90 and the
  // evening level is refused.
  EXPECT_EQ(Manager().GetRetryCostInfo(yesterday, true).price, 90);
  EXPECT_FALSE(retry(yesterday, false));
  Finish(0);
  Finish(20);
  // The result belongs to the morning of the 30th, which was replayed, and not to the 31st, the
  // day on which it was played.
  EXPECT_EQ(Manager().MonthHistory().Stars(30, true), Level().stars);
  EXPECT_EQ(Manager().MonthHistory().Stars(31, false), 0);
  EXPECT_EQ(Manager().GetRetryCostInfo(dayBefore, true).price, 0);  // the other one has been paid for, too
}

TEST_F(DailyChallengeTest, ARetryThatNoonCutsShortIsNotPaidAgain) {
  DateTime today = DateTimeCheat::Today();
  SetClock(DateTime(2026, 7, 31, 11, 50));
  // Just the price of a retry on the same day, so nothing is left to pay with after noon.
  App::Player().SetCredits(60);
  Play(today, true);
  Finish(0);
  ASSERT_TRUE(Manager().Retry(today, true, Manager().GetRetryCostInfo(today, true)));
  Pass(4);
  SetClock(DateTime(2026, 7, 31, 12, 5));
  Start();  // the game was killed
  // The morning is over by now, but the retry was paid and not finished, so it must still be free.
  EXPECT_EQ(Manager().GetRetryCostInfo(today, true).price, 0);
}

TEST_F(DailyChallengeTest, HintsHelpWithTheMarkedWordAndWithoutOthersTheMarkGoes) {
  Play(DateTimeCheat::Today(), false);
  WordRegion& board = *WordRegion::Instance();
  auto row = [&](const std::string& word) {
    // Gives the found line without checking for the end, so the word must be on the board.
    return std::ranges::find(board.GetLines(), word, [](auto& line) { return line->answer; })->get();
  };
  std::string marked = Level().currentSunMoonWord;
  LineWord* other = board.GetLines()[board.GetLines()[0]->answer == marked ? 1 : 0].get();
  // The hint names a cell of another word, yet the letter must land in the marked one, and the
  // pointer moves on to its next letter.
  board.DoFreeHint(other, other->cells[0].get());
  EXPECT_EQ(other->NumLettersFound(), 0);
  EXPECT_EQ(row(marked)->NumLettersFound(), 1);
  EXPECT_EQ(Level().pointerLetterIndex, 1);
  while (board.GetHiddenWords().size() > 1) {
    auto hidden = board.GetHiddenWords();
    // The marked word is read anew in each round, so a mark that has moved is still spared.
    std::erase(hidden, Level().currentSunMoonWord);
    Swipe(hidden.front());
  }
  // With one word left, hints uncover it letter by letter until the mark goes or the word is
  // complete.
  while (!Level().pointerGone && board.GetHiddenWords().size() == 1) {
    LineWord* last = row(board.GetHiddenWords()[0]);
    board.DoFreeHint(last, last->HiddenCells().front());
  }
  EXPECT_LE(Level().points, 1);
}
// Twenty stars bring the owl.
TEST_F(DailyChallengeTest, StarsBringAPet) {
  // One short of twenty: opening the level must not unlock the pet, finishing it with at least one
  // star must.
  App::Player().dcStars = 19;
  auto owl = [] {
    return QLRPetsManager::GetPetWithUnlockCondition(QLRPetsUnlockCondition::EARN_X_STARS_FROM_DAILY_CHALLENGES)
        ->unlocked;
  };
  Play(DateTimeCheat::Today(), false);
  EXPECT_FALSE(owl());
  Finish(20);
  EXPECT_TRUE(owl());
}
}  // namespace
