/*
 * Builds levels from small word lists whose results can be worked out by hand. Lists sorts words
 * into common, uncommon and rare, and the builder turns them into answers and extra words around a
 * main word that is given, drawn or searched for. Some draws depend on chance, so those tests sort
 * the results, fix the seed or check only what must hold for any draw.
 */
#include "levels/LevelBuilder.h"

#include <gtest/gtest.h>

#include "engine/values/Random.h"
#include "engine/values/Strings.h"

namespace {
using Words = std::vector<std::string>;

// Takes words parted by spaces; a list that is not given stays empty.
WordLists Lists(const char* common, const char* uncommon = "", const char* rare = "") {
  WordLists lists;
  for (auto [words, list] : {std::pair(common, &lists.common), {uncommon, &lists.uncommon}, {rare, &lists.rare}})
    for (const std::string& word : Strings::Split(words, " ", false)) list->Add(word);
  return lists;
}

TEST(LevelBuilderTest, EachLetterServesOnce) {
  // TEE needs two Es and TEA has only one.
  EXPECT_FALSE(WordLists::CanSpell("TEA", "TEE"));
  EXPECT_TRUE(WordLists::CanSpell("TEE", "TEE"));
  // Shorter words come first, and words of one length keep the order in which they were added. TEE
  // is left out for its second E.
  EXPECT_EQ(Lists("TEE TEA EAT AT").common.Spelled("ATE", 2, 3), (Words{"AT", "TEA", "EAT"}));
}

TEST(LevelBuilderTest, WordsBecomeAnswersOrExtraWordsByHowCommonTheyAre) {
  // In the first row DOG cannot be spelled, AT and CAT are common and become answers, ACT and TAC
  // are extra words, and only the uncommon ACT may be required.
  struct {
    const char *common, *uncommon, *rare, *word;
    bool asksForUncommon;
    const char *answers, *extra, *mayBeRequired;
  } cases[] = {
      {"AT CAT DOG", "ACT", "TAC", "C|A|T", false, "AT|CAT", "ACT|TAC", "ACT"},
      {"AT TEA CRATE", "", "", "CRATE", false, "TEA|CRATE", "", ""},  // long words leave out the shortest
      {"CARTS", "CART", "CAR CARS", "CARTS", false, "CARTS", "CART|CAR|CARS", "CART"},  // CAR counts beside CART
      {"CATS", "CAT ACT", "", "CATS", true, "CATS|ACT", "CAT", ""},  // CATS covers CAT, which still counts
      {"CAT", "CAST", "", "CAST", false, "CAT|CAST", "", ""},        // the main word is always asked for
      {"", "", "ODE DOE", "DOE", false, "", "ODE|DOE", ""},
      {"RED", "", "DIRECTS REDS", "DIRECTS", false, "RED", "REDS", ""},  // too long a rare word
  };
  for (auto& c : cases) {
    LevelBuildParams params;
    params.levelWord = c.word;
    params.includeUncommonAsRequiredWords = c.asksForUncommon;
    WordLists lists = Lists(c.common, c.uncommon, c.rare);
    GameLevel level = LevelBuilder(lists, {}).BuildLevelBasedOnWord(params);
    EXPECT_EQ(level.answers, c.answers);
    EXPECT_EQ(level.extraWords, c.extra);
    EXPECT_EQ(level.availExtraReq, c.mayBeRequired);
    EXPECT_EQ(level.MainWord(), Strings::Replace(c.word, "|", ""));
  }
  // A pack is about its own words, however rare they are.
  for (const char* word : {"LEMUR", "GALLEON"}) {
    LevelBuildParams params;
    params.levelWord = word;
    // Word removal runs as well, and must not take the main word away again.
    params.asksForLevelWord = params.runWordRemoval = true;
    WordLists lists = Lists("RULE LEAN GOAL", "", "LEMUR GALLEON");
    GameLevel level = LevelBuilder(lists, {}).BuildLevelBasedOnWord(params);
    EXPECT_TRUE(level.answers.ends_with(word)) << level.answers;
    EXPECT_EQ(level.extraWords.find(word), std::string::npos);
  }
}

TEST(LevelBuilderTest, PlayedWordsComeAgainOnlyAfterAllOthers) {
  // Each of the three spells six words.
  WordLists lists = Lists("STEAM STARE TEA EAT SEA ATE SET SAT", "TAMES");
  // Nothing is removed, so the number of answers depends on the lists alone.
  LevelBuilder builder(lists, {.removePercent = 0, .removePlurals = false});
  LevelBuildParams params;
  params.levelWordLength = 5;
  Words played = {"OTHERS"};
  // Notes each main word as played, just as a game would between levels.
  auto next = [&] {
    std::string word = builder.BuildDynamicLevel(params, played).MainWord();
    played.push_back(word);
    return word;
  };
  // Chance decides which of the two comes first, so they are sorted. TAMES is uncommon and has to
  // wait until both are used up.
  Words everyday = {next(), next()};
  std::ranges::sort(everyday);
  EXPECT_EQ(everyday, (Words{"STARE", "STEAM"}));
  EXPECT_EQ(next(), "TAMES");
  // Now all three have been played. They are forgotten and may come again, but not the one just
  // seen.
  EXPECT_NE(next(), "TAMES");
  // The three were dropped and the fourth level's word was added. OTHERS is none of the builder's
  // words and keeps its place.
  EXPECT_EQ(played.size(), 2);
  EXPECT_EQ(played.front(), "OTHERS");
}

TEST(LevelBuilderTest, WhereNoWordHasEnoughAnswersTheBestOneServes) {
  WordLists lists = Lists("BOXES BOX MUMMY");
  LevelBuildParams params;
  params.levelWordLength = 5;
  Words played;
  // BOXES also spells BOX, while MUMMY has only itself. Neither has many answers, so the better
  // one is taken.
  EXPECT_EQ(LevelBuilder(lists, {}).BuildDynamicLevel(params, played).MainWord(), "BOXES");
  params.levelWordLength = 9;
  // With no word of nine letters the level comes back without a main word.
  EXPECT_EQ(LevelBuilder(lists, {}).BuildDynamicLevel(params, played).MainWord(), "");
}

TEST(LevelBuilderTest, AnUncommonMainWordOfAHardLevelHasAStar) {
  WordLists lists = Lists("", "STEAM MATE TEA");
  Random::SetSeed(1);
  for (int i = 0; i < 20; i++) {
    GameLevel level = LevelBuilder(lists, {}).BuildChallengingLevelForNormalProgression();
    // The length is drawn by chance, and the lists have no words for some lengths.
    if (level.word.empty()) continue;  // a length without words
    EXPECT_TRUE(level.isChallengingLevel);
    EXPECT_TRUE(level.answers.ends_with("*" + level.MainWord())) << level.answers;
  }
}

TEST(LevelBuilderTest, AWordCanBeHiddenInALargerOne) {
  WordLists lists = Lists("STEAM MATES TEA MASTER EAT MAT STREAM SEA", "", "TAMES");
  LevelBuilder builder(lists, {});
  // Words from common and rare lists alike are found, but only those with exactly five letters, so
  // MASTER is missing.
  EXPECT_EQ(lists.FindLargerWordContainingWord("TEAM", 5), (Words{"STEAM", "MATES", "TAMES"}));
  EXPECT_TRUE(lists.FindLargerWordContainingWord("STEAM", 5).empty());
  // The numbers are the length to start from, the answers wanted and how many letters longer the
  // word may get. STEAM spells six of the common words, enough for three.
  EXPECT_EQ(builder.BuildLevelContainingWordOfLength("TEAM", 5, 3, false, 1)->MainWord(), "STEAM");
  // Six are too few for seven, so the search goes on to six letters, where MASTER spells eight.
  // When 99 are wanted no word has enough, and the best one found is taken.
  EXPECT_EQ(builder.BuildLevelContainingWordOfLength("TEAM", 5, 7, false, 1)->MainWord(), "MASTER");
  EXPECT_EQ(builder.BuildLevelContainingWordOfLength("TEAM", 5, 99, false, 1)->MainWord(), "MASTER");
  // With no letters to add, only length 7 is tried, and it has no word. Below zero, no length is
  // tried at all.
  EXPECT_FALSE(builder.BuildLevelContainingWordOfLength("TEAM", 7, 3, false, 0));
  EXPECT_FALSE(builder.BuildLevelContainingWordOfLength("TEAM", 5, 3, false, -1));
  // No answer would use the Y.
  EXPECT_FALSE(LevelBuilder(Lists("FOX", "", "FOXY"), {}).BuildLevelContainingWordOfLength("FOX", 4, 1, false, 0));
}
}  // namespace
