/*
 * Tests the numbers that tune the game: what prices and rewards come out of them, and how they are
 * read from JSON. KnobReadingTest puts such text into a section of the Store and has ReadFromKnobs
 * take it in. That call fills the GameEcon object, but also static values of other classes such as
 * TheLibraryLogic and LeaguesEconomy. Those outlive a test, so what is changed in them is put back
 * by hand.
 */
#include "economy/GameEcon.h"

#include <gtest/gtest.h>

#include "books/library/TheLibraryLogic.h"
#include "collections/pets/QLRPetsEcon.h"
#include "economy/Knob.h"
#include "engine/storage/Store.h"
#include "levels/ChapterBookLogic.h"
#include "levels/packs/CategoryPacksManager.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "social/leagues/LeaguesEconomy.h"

namespace {
class GameEconTest : public testing::Test {
 protected:
  GameEconTest() { Store::Close(); }
};

TEST_F(GameEconTest, PricesAndRewardsFollowWhatIsTuned) {
  GameEcon econ;
  EXPECT_EQ(econ.Discounted(econ.hintCost), 60);
  // The percentage is what remains to be paid, not what is taken off: a hint of 120 costs 36 at 30
  // percent.
  econ.hintDiscountSizePercent = 30;
  EXPECT_EQ(econ.Discounted(econ.hintCost), 36);
  EXPECT_EQ(econ.ChapterClearedReward(false), 16);
  econ.chapterClearedRewardMultiplier = econ.extraChapterEventMultiplier;
  EXPECT_EQ(econ.ChapterClearedReward(false), 32);
  EXPECT_EQ(econ.MaxBonusGameWheelAwardCoins(), 100);
  // The target in use is kept in Prefs::extraTarget, so it has to be asked for before the setting
  // changes below.
  EXPECT_EQ(econ.ExtraWordsTarget(), 10);
  econ.initialExtraWordsReq = 20;
  EXPECT_EQ(econ.ExtraWordsTarget(), 10);  // the player has begun with that one
  EXPECT_EQ(Prefs::extraTarget, 10);
}

TEST_F(GameEconTest, MinusOneSwitchesALevelOff) {
  struct Case {
    int player, level;
    bool met, notExceeded;
  };
  // Both limits include the level itself, so 10 against 10 passes both checks. With -1 nobody
  // meets the level, yet nobody exceeds it either.
  for (auto [player, level, met, notExceeded] :
       {Case{10, -1, false, true}, {10, 10, true, true}, {9, 10, false, true}, {71, 70, true, false}}) {
    EXPECT_EQ(GameEcon::IsEnabledAndLevelMet(player, level), met) << player << " " << level;
    EXPECT_EQ(GameEcon::IsEnabledAndLevelNotExceeded(player, level), notExceeded) << player << " " << level;
  }
}

class KnobReadingTest : public GameEconTest {
 protected:
  ~KnobReadingTest() override { Store::Close(); }

  static void Serve(std::string_view section, std::string_view values) { Store::SetText(section, values); }
  // Replaces the section but keeps the same econ, so a second Read in a test shows what earlier
  // values survive.
  void Read(std::string_view values) {
    Serve("word_gameplay", values);
    econ.ReadFromKnobs();
  }

  GameEcon econ;
};

TEST_F(KnobReadingTest, WhatIsLeftOutStaysAndWhatMakesNoSenseIsNothing) {
  Read(R"({"hint_cost": 150, "s_p": {"t": 48, "en": "FALSE"}, "plop": {"ow": {"rv": "1e-1"}}})");
  EXPECT_EQ(econ.hintCost, 150);
  EXPECT_EQ(econ.starterPackTimeSpan.TotalHours(), 48);
  EXPECT_FALSE(econ.starterPackEnabled);
  EXPECT_FLOAT_EQ(econ.postLevelRewardedVideoFreq, 0.1f);

  // Of the two platform keys the android one counts, even as text. A time that is no number leaves
  // the 48 hours, while a word that is no yes or no ends as false.
  Read(R"({"ios_na_am": 5, "android_na_am": "6", "s_p": {"t": "x", "wd": 2}, "ft_e": "maybe", "d_s": 3})");
  EXPECT_EQ(econ.hintCost, 150);
  EXPECT_EQ(econ.noAdsStarterPackCoinAmount, 6);
  EXPECT_EQ(econ.starterPackTimeSpan.TotalHours(), 48);
  EXPECT_EQ(econ.starterPackWaterfallDelay.TotalDays(), 2);
  EXPECT_FALSE(econ.ftuxTutorialEnabled);
  EXPECT_EQ(econ.difficultySettingPromptLevel, 105);

  // Unlike the time span above, a cost that can't be read becomes 0 instead of staying at 150.
  // Commas between thousands are accepted.
  Read(R"({"hint_cost": "abc", "hp_c": "1,200.5"})");
  EXPECT_EQ(econ.hintCost, 0);
  EXPECT_EQ(econ.hintPickerCost, Decimal(1200.5));
  Read(R"({"hint_cost": 7})");  // too little to be a section
  EXPECT_EQ(econ.hintCost, 0);
}

TEST_F(KnobReadingTest, AFeatureHasValuesOfItsOwn) {
  static const Knob<int> level{"trial/lvl", 25};
  static const Knob<bool> enabled{"trial/en", true};
  Read(R"({"a": 1, "b": 2})");
  EXPECT_EQ(level, 25);
  Read(R"({"a": 1, "trial": {"lvl": "30", "en": "False"}})");
  EXPECT_EQ(level, 30);
  EXPECT_FALSE(enabled);
  // A Knob keeps the last good value when a new one can't be read: 30 stays and doesn't fall back
  // to the default of 25.
  Read(R"({"a": 1, "trial": {"lvl": "soon", "en": [7]}})");
  EXPECT_EQ(level, 30);
  EXPECT_FALSE(enabled);
}

TEST_F(KnobReadingTest, ListsThatReadersCannotUseAreRefused) {
  auto counts = econ.plvExtraWordCounts;
  auto deviations = econ.plvReqWordDeviations;
  // Makes 21 entries once the bracket is closed below. The list is refused as a whole, not cut
  // short.
  std::string tooLong = "[1";
  for (int i = 0; i < 20; i++) tooLong += ",1";
  Read(R"({"bgw": {"c": [10, "20", 30], "p": []}, "h_d_l": [5, "12"], "wiq": {"m_t": ["0", "abc", "-5", "200"]},
           "level_generation": {"plv_ewc": "[1,2,3]", "plv_nwl": "[1.5]", "plv_rwd": ")" +
       tooLong + R"(]"}, "tl": {"lvl_p_ch": 0, "bp": {"r": 7, "s": "x"}}, "cat": {"en": "no"}, "pets": {"f_dur": 0}})");
  EXPECT_EQ(econ.bonusGameWheelAwardCoins, (std::vector{10, 20, 30}));
  // The empty list for these awards was refused, so the largest is still the default.
  EXPECT_EQ(econ.MaxBonusGameWheelAwardPetPotions(), 1000);
  EXPECT_EQ(econ.qlrHardLevels, (std::vector{5, 12}));
  // Four entries leave three: "abc" and "-5" together come to a single 0, and no negative
  // milestone gets in.
  EXPECT_EQ(econ.wiqMilestones, (std::vector<float>{0, 0, 200}));
  // A list shorter than the array replaces only its front; the rest keeps the defaults.
  std::ranges::copy(std::vector{1, 2, 3}, counts.begin());
  EXPECT_EQ(econ.plvExtraWordCounts, counts);
  EXPECT_EQ(econ.plvNumWordLengths, GameEcon().plvNumWordLengths);
  EXPECT_EQ(econ.plvReqWordDeviations, deviations);
  // A chapter of 0 levels is refused, as is a pet fed for 0 hours further down.
  EXPECT_EQ(ChapterBookLogic::GetLevelsPerChapter(1000), 10);
  EXPECT_EQ(TheLibraryLogic::bookEcon[BookRarity::Rare].goldenPearCost, 7);
  EXPECT_EQ(TheLibraryLogic::bookEcon[BookRarity::SuperRare].goldenPearCost, 5500);
  EXPECT_FALSE(CategoryPacksManager::featureAvailable);
  EXPECT_EQ(QLRPetsEcon::fedDurationHours, 4);
  // Both are static and were changed by the Read above, so later tests would see 7 and false.
  TheLibraryLogic::bookEcon[BookRarity::Rare].goldenPearCost = 1500;
  CategoryPacksManager::featureAvailable = true;
}

TEST_F(KnobReadingTest, SegmentsTiersAndClubsHaveValuesOfTheirOwn) {
  Serve("gameplay", R"({"c_m": {"c_s": 50, "m_io": [0.5, 0]}})");
  econ.dailyBonusTiers[0].threshold = "1";
  std::string& segment = App::Player().Properties().adsSegment;
  std::string before = std::exchange(segment, "highval");
  // The player's segment "highval" picks "h", so 30 wins over the plain 22. The other setting has
  // a value for "l" alone and falls back to its plain 9. The tier that starts at 0 keeps its
  // threshold of "1".
  Read(R"({"fh_l": 22, "fh_l_segment": {"h": 30}, "ac_l": 9, "ac_l_segment": {"l": 1},
           "dly_bn_v2": {"cbt": [{"cb": 0, "cr": [1]}, {"cb": 500, "cr": [10, 20]}]}})");
  segment = before;
  EXPECT_EQ(econ.freeHintPopupLevel, 30);
  EXPECT_EQ(econ.adsControlPopupLevel, 9);
  EXPECT_EQ(econ.dailyBonusTiers[0].threshold, "1");
  EXPECT_EQ(econ.dailyBonusTiers[1].threshold, "500");
  EXPECT_EQ(econ.dailyBonusTiers[1].rewards, (std::vector{10, 20}));
  // Reads the static scale and puts 100 back in one step.
  EXPECT_EQ(std::exchange(LeaguesEconomy::multiplierCostScale, 100), 50);
  EXPECT_EQ(LeaguesEconomy::multiplierOptions.size(), 4);
}

TEST_F(KnobReadingTest, TheScratchCardTitleHasASectionOfItsOwn) {
  Serve("scratch_gameplay", R"({"sec": 5})");
  Serve("word_gameplay", R"({"hint_cost": 1, "hp_c": 2})");
  // Maker picks the kind of GameEcon that belongs to the title. It reads scratch_gameplay and
  // leaves word_gameplay alone, so the hint still costs 120 and not 1.
  auto own = Maker<GameEcon, WordGames::GameNames>::Make(WordGames::Foilrush);
  own->ReadFromKnobs();
  EXPECT_EQ(own->frxStandardEntryCost, 5);
  EXPECT_EQ(own->hintCost, 120);
}
}  // namespace
