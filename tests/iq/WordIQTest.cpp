/*
 * Measures the word score from single formulas up to whole levels, a restart and a sign-in.
 * FixBase takes the chance out of the base points, so sums can be compared closely; FinishLevel
 * plays the rest of a level and hands back the points reported to tracking. Known words matter
 * throughout, because the points for new words depend on what earlier levels have made known.
 */
#include "core/NotificationCenter.h"
#include "economy/GameEcon.h"
#include "iq/CompensatedIQ.h"
#include "iq/WordIQManagerUI.h"
#include "player/Player.h"
#include "tests/play/LevelFixture.h"
#include "tracking/TrackerManager.h"

namespace {
using Words = std::vector<std::string>;

class WordIQTest : public LevelFixture {
 protected:
  static WordIQManager& Manager() { return *WordIQManager::Instance(); }
  // Without chance.
  static void FixBase() {
    GameEcon& econ = App::GetGameEcon();
    // Equal ends leave a range of one value, so clearing a level is worth 0.02 before any bonus.
    econ.wiqBaseClearPointsMin = econ.wiqBaseClearPointsMax = 0.02f;
  }
  // What analytics hears of the end of the level that is played.
  static Json FinishLevel() {
    Json gains;
    // The listener must be in place before the last word is found, as the event is sent while the
    // level ends.
    App::Tracker().tracked.Add(Callback<std::string, Json>(&Manager(), [&](std::string event, Json details) {
      if (event == "Level Complete") gains = details;
    }));
    for (auto& word : WordRegion::Instance()->GetHiddenWords()) WordRegion::Instance()->CheckAnswer(word);
    Pass(2);
    return gains;
  }
};

TEST_F(WordIQTest, ALevelPaysForNewWordsItsDifficultyAndACleanPlay) {
  BeginAt(1);
  FixBase();
  Manager().HandleLevelCompleted({"SEA", "TEN", "TIDE", "SAND", "STONE", "ISLAND", "NET"});
  const Words answers = {"SEA", "TEN", "TIDE", "SAND", "DIET", "STONE", "INLET", "ISLAND"};
  const Words valid = {"SEA", "TEN", "TIDE", "SAND", "DIET", "STONE", "INLET", "ISLAND", "NET", "LENT"};
  // The numbers are the main word's length, the count of inputs and the longest run. Of the valid
  // words DIET, INLET and LENT are not known yet, and LENT is not among the answers.
  IQGains gains = Manager().CalculateCompletedLevelPoints(valid, answers, 6, 12, 7);
  EXPECT_NEAR(gains.newWordsFoundPoints, 0.01825f, 1e-6f);
  EXPECT_NEAR(gains.levelClearPoints, 0.0250955f, 1e-6f);

  EXPECT_NEAR(Manager().CalculateCompletedLevelPoints({}, {}, 6, 0, 0).Total(), 0.02f, 1e-6f);
  // With no highest complexity to measure against, the bonus falls away and the base of 0.02
  // remains.
  App::GetGameEcon().wiqHighestComplexity = 0;
  EXPECT_NEAR(Manager().CalculateCompletedLevelPoints(valid, answers, 6, 12, 7).levelClearPoints, 0.02f, 1e-6f);
}

// Mistakes and words are kept with the level. Words of levels behind are known from the first start on.
TEST_F(WordIQTest, ALevelIsMeasuredThroughInterruptions) {
  BeginAt(40);
  FixBase();
  int known = Manager().GetTotalFoundWordsCount();
  Words hidden = WordRegion::Instance()->GetHiddenWords();
  ASSERT_GE(hidden.size(), 4u);
  WordRegion::Instance()->CheckAnswer(hidden[0]);
  WordRegion::Instance()->CheckAnswer(hidden[0]);  // shown already
  WordRegion::Instance()->CheckAnswer("QQQ");
  Store::Flush();
  Open();
  FixBase();
  // One word has been found by now, yet the count is as before: words of an unfinished level are
  // not known yet.
  EXPECT_EQ(Manager().GetTotalFoundWordsCount(), known);

  // One mistake, and all other words in one run.
  float before = WordIQManager::PlayerIQ();
  auto count = static_cast<int>(hidden.size());
  const GameLevel& level = *WordRegion::Instance()->GetLevel();
  // This has to be worked out before the level ends, since afterwards its words are no longer new.
  // With four hidden words there are five inputs, four words and one mistake, and the longest run
  // is three because the mistake came after the first word. The repeated word counts for neither.
  // Stars are marks in the answers and not letters, so they are taken out.
  IQGains expected =
      Manager().CalculateCompletedLevelPoints(hidden, Strings::Split(Strings::Replace(level.answers, "*", ""), "|"),
                                              static_cast<int>(level.MainWord().size()), count + 1, count - 1);
  Json gains = FinishLevel();
  EXPECT_NEAR(gains["IQ Points Level Clear Earned"].AsFloat(), expected.levelClearPoints, 1e-6f);
  EXPECT_NEAR(gains["IQ Points NEWWORDS Earned"].AsFloat(), expected.newWordsFoundPoints, 1e-6f);
  EXPECT_NEAR(WordIQManager::PlayerIQ(), before + expected.Total(), 1e-4f);
  for (auto& word : hidden) EXPECT_FALSE(Manager().IsNewWord(word)) << word;
  // The counters belong to one level and must be back at zero for the next.
  EXPECT_EQ(Store::GetInt("iq_input") + Store::GetInt("iq_streak") + Store::GetInt("iq_highest_streak"), 0);
}

TEST_F(WordIQTest, WhoPlayedBeforeThereWasAScoreGetsOne) {
  const std::pair<int, float> rows[] = {
      {2, 100.041435f}, {50, 102.26682f}, {375, 120.0468f}, {1001, 165.75f}, {3000, 233.716f}};
  for (auto& [level, score] : rows) EXPECT_NEAR(CompensatedIQ(level), score, 1e-3f) << level;

  BeginAt(1);
  EXPECT_EQ(WordIQManager::PlayerIQ(), 100);
  Manager().HandleLevelCompleted({"GYM"});
  // Plays the part of a sign-in: the server's values replace the player's, and the notification
  // then lets the score follow.
  auto signIn = [](int level, const char* iq) {
    App::Player().forceUpdateFromServer = true;
    App::Player().UpdateData(Json::Object({{"level", level}, {"word_player_iq", iq}}));
    NotificationCenter::PostNotification(nullptr, "OnServerSync");
  };
  // A score of "0" means that the server has none, so level 50 gives the 102.26682 of the table
  // above.
  signIn(50, "0");
  EXPECT_NEAR(WordIQManager::PlayerIQ(), 102.26682f, 1e-4f);
  EXPECT_GT(Manager().GetTotalFoundWordsCount(), 200);

  // The words themselves stay on their device; those of the levels behind are known also with a score.
  signIn(1000, "160");
  EXPECT_EQ(WordIQManager::PlayerIQ(), 160);
  EXPECT_GT(Manager().GetTotalFoundWordsCount(), 2500);
}

TEST_F(WordIQTest, ScoresAreCutOffAndMilestonesReachedExactly) {
  // Rounding would turn 99.999 into 100.00 and show a score not reached yet.
  const std::pair<float, const char*> texts[] = {{100.041435f, "100.04"}, {99.999f, "99.99"}, {5, "5.00"}};
  for (auto& [score, text] : texts) EXPECT_EQ(WordIQManagerUI::FormatPoints(score), text);
  // The result is an index: 100.99 still gives 0, 101 gives 1, and -1 stands for no milestone at
  // all.
  const std::pair<float, int> milestones[] = {{-1, -1}, {100.99f, 0}, {101, 1}, {499, 8}, {900, 9}};
  // No game is begun here, so the milestones are set to those of a fresh GameEcon, whatever an
  // earlier test left.
  App::GetGameEcon().wiqMilestones = GameEcon().wiqMilestones;
  for (auto& [score, milestone] : milestones) EXPECT_EQ(WordIQManager::GetMilestone(score), milestone) << score;
}
}  // namespace
