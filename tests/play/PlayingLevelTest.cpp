/*
 * Checks which level a player is given and that it stays the same until it is completed, even if
 * the game is killed. PlayingLevel holds one level for each mode, or pack, in memory and saves
 * them as text in the store; when none fits, a new one is chosen from the curves of the data, with
 * or without skipping. Player, economy settings and language belong to the whole program, so the
 * tests set them up and put them back.
 */
#include "play/PlayingLevel.h"

#include <gtest/gtest.h>

#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/app/Frame.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Store.h"
#include "engine/time/Time.h"
#include "levels/QLDataParser.h"
#include "play/QLRChapterManager.h"
#include "player/Player.h"
#include "tests/engine/storage/TestFolder.h"
#include "ui/Localization.h"

namespace {
constexpr auto normal = GameplayMode::NormalProgression;

class PlayingLevelTest : public testing::Test {
 protected:
  PlayingLevelTest() {
    SceneObject::Create("Loader")->Add(*ClassInfo::Find("AppLoader"));  // knows the title's folder
    Frame::Run(0);
    Store::Open(folder.path);
    PlayingLevel::Load();
    Player& player = App::Player();
    player.playerBucket = "A";
    player.level = 12;
  }
  // Runs after failed tests too. The last Load comes when the store is closed, so that no level of
  // this test stays in memory for the next one.
  ~PlayingLevelTest() override {
    App::GetGameEcon().levelSkipEnabled = false;
    App::Player().level = 1;
    Frame::End();
    Store::Close();
    PlayingLevel::Load();
  }

  // Ends the game as far as the store goes. PlayingLevel still has its levels in memory until
  // Reopen loads them anew, so the two belong together.
  static void Restart() {
    Store::Flush();
    Store::Close();
  }
  void Reopen() {
    Store::Open(folder.path);
    PlayingLevel::Load();
  }

  TestFolder folder;
};

TEST_F(PlayingLevelTest, AKilledGameOpensTheSameLevel) {
  Player& player = App::Player();
  player.level = 400;  // where chance leaves words out
  PlayingLevel::Level level = PlayingLevel::GetLevelForPlayerLevel();
  level->levelProgress = {level->answers, "101", "000"};
  PlayingLevel::Save();
  // The whole text is compared: a level built a second time could have other words left out and
  // would differ.
  std::string before = level->ToJSON();
  Restart();
  Reopen();
  level = PlayingLevel::GetLevelForPlayerLevel();
  EXPECT_EQ(level->ToJSON(), before);

  // The level is completed before the number goes up. The next one is another object, so the
  // pointer held here still leads to the old level.
  PlayingLevel::CompleteLevel(normal);
  player.level++;
  PlayingLevel::Level next = PlayingLevel::GetLevelForPlayerLevel();
  EXPECT_NE(next->word, level->word);
  EXPECT_TRUE(next->levelProgress.empty());
  EXPECT_TRUE(level->completed);  // whoever still shows it keeps it
}

TEST_F(PlayingLevelTest, AnotherLanguageHasItsOwnLevelWhateverWasSavedMeanwhile) {
  PlayingLevel::Level english = PlayingLevel::GetLevelForPlayerLevel();
  EXPECT_EQ(english->language, "en");
  english->levelProgress = {english->answers, "101"};  // letters that may have been paid for
  Localization::Instance()->SetCurrentLanguage("es");
  // Saved while the language is Spanish and the level in memory is English; this must not cost the
  // English level its progress.
  PlayingLevel::Save();
  PlayingLevel::Level level = PlayingLevel::GetLevelForPlayerLevel();
  EXPECT_EQ(level->language, "es");
  // Level 12 is at index 11, as the list counts from 0.
  EXPECT_EQ(level->word, QLDataParser::Data().Levels("es", "A")[11].word);
  Localization::Instance()->SetCurrentLanguage("en");
  EXPECT_EQ(PlayingLevel::GetLevelForPlayerLevel()->ToJSON(), english->ToJSON());
}

TEST_F(PlayingLevelTest, EveryModeAndPackKeepsItsLevel) {
  auto make = [](const char* word) {
    GameLevel level;
    level.word = word;
    return std::make_shared<GameLevel>(level);
  };
  PlayingLevel::SetLevel(GameplayMode::DailyChallenges, make("D"));
  PlayingLevel::SetLevel(GameplayMode::CategoryPacks, make("P7"), 7);
  PlayingLevel::SetLevel(GameplayMode::CategoryPacks, make("P8"), 8);
  // No pack is named here. Whatever becomes of this level, those of packs 7 and 8 must stay as
  // they are.
  PlayingLevel::SetLevel(GameplayMode::CategoryPacks, make("lost"));
  Restart();
  Reopen();
  EXPECT_EQ(PlayingLevel::GetCurrentDailyChallengeLevel()->word, "D");
  EXPECT_EQ(PlayingLevel::GetLevel(GameplayMode::CategoryPacks, 7)->word, "P7");
  EXPECT_EQ(PlayingLevel::GetLevel(GameplayMode::CategoryPacks, 8)->word, "P8");
  EXPECT_FALSE(PlayingLevel::GetLevel(normal));

  // The store holds one object with a text for each mode, and that text is JSON again, hence the
  // double escapes. One unreadable text and a strange name must not take the daily level with
  // them.
  Store::SetText("PP_currPL",
                 R"({"NormalProgression": "{broken", "Other": "{}", "DailyChallenges": "{\"word\":\"X\"}"})");
  PlayingLevel::Load();
  EXPECT_FALSE(PlayingLevel::GetLevel(normal));
  EXPECT_EQ(PlayingLevel::GetCurrentDailyChallengeLevel()->word, "X");

  // Number and language fit the player, but there are no answers to play, so a full level has to
  // take its place.
  Store::SetText("PP_currPL", R"({"NormalProgression": "{\"playerLevel\":12,\"language\":\"en\"}"})");
  PlayingLevel::Load();
  EXPECT_FALSE(PlayingLevel::GetLevelForPlayerLevel()->answers.empty());
}

TEST_F(PlayingLevelTest, LookingUpLevelsLeavesNoTrace) {
  App::GetGameEcon().levelSkipEnabled = true;
  // Starts the level in earnest, so that there are played words and a status which the lookups
  // below could spoil.
  PlayingLevel::GetLevelForPlayerLevel(true);
  auto words = QLDataParser::PlayedWords();
  std::string status = LevelSkip::CurrentLevelSkipStatus();
  EXPECT_FALSE(words.empty());
  // Covers levels before, at and after the player's own, which is 12.
  for (int level = 1; level <= 40; level++)
    EXPECT_FALSE(QLRChapterManager::GetGameLevelForPlayerLevelFromChapter(level, true).word.empty());
  EXPECT_EQ(QLDataParser::PlayedWords(), words);
  EXPECT_EQ(LevelSkip::CurrentLevelSkipStatus(), status);
  EXPECT_EQ(QLRChapterManager::GetGameLevel(12).LevelName(), "12");
  // There is no such level, and the answer is one with an empty word.
  EXPECT_TRUE(QLRChapterManager::GetGameLevel(1001).word.empty());
}

TEST_F(PlayingLevelTest, AFastPlayerSkipsTheEasiestLevelAhead) {
  Player& player = App::Player();
  App::GetGameEcon().levelSkipEnabled = true;
  // With skipping on, the levels come from this curve although the player's bucket is A.
  const auto& curve = QLDataParser::Data().Levels("en", "D");
  player.levelsRemoved = 0;
  QLRChapterManager::TrackLevelSkipLevelStart();  // another test may have ended with a fast level
  PlayingLevel::Level level = PlayingLevel::GetLevelForPlayerLevel(true);
  EXPECT_EQ(level->word, curve[11].word);

  // Plays one level in exactly the given time by moving the clock by hand. The start must be noted
  // before the clock moves and the end after it, and the next level is fetched once the number has
  // gone up.
  auto play = [&](float seconds) {
    QLRChapterManager::TrackLevelSkipLevelStart();
    Time::running += seconds;
    QLRChapterManager::TrackLevelSkipLevelComplete(level->avgCompletionTime);
    PlayingLevel::CompleteLevel(normal);
    player.level++;
    level = PlayingLevel::GetLevelForPlayerLevel(true);
  };
  play(level->avgCompletionTime);  // not faster than the average
  EXPECT_EQ(level->word, curve[12].word);
  EXPECT_EQ(player.levelsRemoved, 0);
  play(level->avgCompletionTime - 0.5f);
  // Stops here on failure, since the list read below would have no first entry.
  ASSERT_EQ(player.levelsRemoved, 1);
  // The player has reached level 14, index 13, so the search for the shortest average begins there
  // and leaves out what has been played.
  auto easiest = std::ranges::min_element(curve.begin() + 13, curve.end(), {}, &GameLevel::avgCompletionTime);
  EXPECT_EQ(LevelSkip::LevelsToSkip()[0].word, easiest->word);
  EXPECT_NE(level->word, easiest->word);
}

TEST(LevelSkipTest, TheWalkEndsWithItsCurve) {
  std::vector<GameLevel> curve(3);
  // Index 2 is the last of three and completed, so nothing follows. The empty curve must not be
  // read at that index either.
  Store::SetText("skip_current_level_info", R"({"index": 2, "status": "completed"})");
  LevelSkip skip;
  EXPECT_FALSE(skip.Choose(curve, 3));
  EXPECT_FALSE(skip.Choose({}, 3));
  // A level that was started but not completed is given again, as a pointer into the curve that
  // was passed in.
  Store::SetText("skip_current_level_info", R"({"index": 1, "status": "started"})");
  EXPECT_EQ(skip.Choose(curve, 3), &curve[1]);
  Store::Delete("skip_current_level_info");
  // Times are kept in milliseconds and shown in seconds with two decimals: 12345 becomes 12.35.
  EXPECT_EQ((SkippedLevel{"C|A|T", 42, 12345, 9000}.ToDebugString()), "42: C|A|T\t\t12.35sec\t\tSkip Trigger: 9.00sec");
}
}  // namespace
