/*
 * Covers how a level is read from a file entry, ordered in a curve, written to text and back, and
 * thinned out by removing words. FromEntry is the shared way in from JSON. The text forms are
 * compared by writing the copy again, so a field lost on the way would show.
 */
#include "levels/GameLevel.h"

#include <gtest/gtest.h>

#include "levels/LevelCurve.h"

namespace {
GameLevel FromEntry(const char* text) {
  Json entry;
  EXPECT_TRUE(Json::Parse(text, entry));
  return GameLevel::FromEntry(entry, "en");
}

TEST(GameLevelTest, AFileSaysWhatALevelHas) {
  // An empty "n" leaves the level named after its main word. The words of "e" and "d" both become
  // extra words, but only those of "e" may be required.
  GameLevel level = FromEntry(R"({"l": "C|A|T", "r": "CAT|AT", "e": "ACT", "n": "", "d": "TAC", "c_t": "8.5"})");
  EXPECT_EQ(level.LevelName(), "CAT");
  EXPECT_EQ(level.extraWords, "ACT|TAC");
  EXPECT_EQ(level.availExtraReq, "ACT");  // nobody is asked for rare words
  EXPECT_EQ(level.avgCompletionTime, 8.5f);
  EXPECT_EQ(level.coords, "");

  // With "e" empty the extra words must not begin with a bar, and without "c_t" the time is -1.
  level = FromEntry(R"({"l": "C|A|T", "r": "CAT", "e": "", "n": 17, "d": "TAC", "m": "0,0,0", "g": "1|3"})");
  EXPECT_EQ(level.LevelIndex(), 17);
  EXPECT_EQ(level.extraWords, "TAC");
  EXPECT_EQ(level.avgCompletionTime, -1);
  EXPECT_EQ(level.gridSize, "1|3");
  level.SetLevelName("");
  EXPECT_EQ(level.LevelIndex(), 17);
}

TEST(GameLevelTest, ACurveIsOrderedByItsNumbers) {
  Json file;
  Json::Parse(R"({"levels": [{"l": "C", "n": 3}, {"l": "A", "n": 1}, {"l": "X", "n": "x"}, {"l": "B", "n": 2}]})",
              file);
  std::string order;
  for (const GameLevel& level : LevelCurve::ParseFlatLevels(file, "en")) order += level.word;
  // A number that cannot be read does not drop the level; it goes to the front.
  EXPECT_EQ(order, "XABC");
}

TEST(GameLevelTest, NothingIsLostInTheTextForms) {
  GameLevel level = FromEntry(R"({"l": "S|O|L", "r": "LO|SOL", "e": "LOS", "n": 7, "m": "0,0,0|1,0,1", "g": "2|3"})");
  level.language = "es";
  // The answers come first, then one mark for each letter of each answer: two for LO, three for
  // SOL. GetLevelProgress gives the marks alone.
  level.levelProgress = {"LO|SOL", "01", "111"};
  level.completed = level.isChallengingLevel = true;
  level.avgCompletionTime = 12.25f;
  level.playerLevel = 12;
  level.actualWordCount = 2;
  level.highestWordStreak = 3;
  level.goldenPearsExtraDifficulty = 4;
  level.goldenPearsStreaks = 5;
  level.goldenPearsStreaksSubBonus = 6;
  level.goldenPearsExtraWords = 7;
  level.goldenPearsExtraWordsSubBonus = 8;

  GameLevel copy;
  ASSERT_TRUE(copy.FromJSON(level.ToJSON()));
  EXPECT_EQ(copy.ToJSON(), level.ToJSON());
  EXPECT_EQ(copy.language, "es");
  EXPECT_EQ(copy.LevelIndex(), 7);
  EXPECT_EQ(copy.GetLevelProgress(), (std::vector<std::string>{"01", "111"}));
  // The sub-bonuses are not added: 4 + 5 + 7 makes 16.
  EXPECT_EQ(copy.GoldenPears(), 16);

  EXPECT_EQ(level.Serialize(), "S|O|L#LO|SOL#LOS#7#0,0,0|1,0,1#2|3#LOS#es#12.25");
  EXPECT_EQ(GameLevel::Deserialize(level.Serialize()).Serialize(), level.Serialize());
  EXPECT_EQ(GameLevel::Deserialize("A|B#AB").answers, "AB");  // a damaged one gives what it has
  // Text that cannot be parsed is refused and leaves the level as it was, so the player level is
  // still 12.
  EXPECT_FALSE(copy.FromJSON("[1"));
  EXPECT_EQ(copy.playerLevel, 12);
}

TEST(GameLevelTest, WordsAreRemovedTheShortOnesFirst) {
  // A null for the removed words means that chance decides, so only the number of answers left is
  // checked. With a limit of one, CAT, DOG and HORSE must come down to a single answer. GAS stays
  // when plurals go, as it is no plural of another answer, while CATS and BOXES leave.
  struct {
    const char *word, *answers;
    int maxCount, percent;
    bool plurals;
    const char *left, *removed;
  } cases[] = {
      {"C|A|T|S", "CAT|GAS|CATS", 9, 0, true, "CAT|GAS|CATS", "OLD"},  // the main word stays
      {"X|Y", "CAT|CATS|GAS|BOX|BOXES", 9, 0, true, "CAT|GAS|BOX", "OLD|BOXES|CATS"},
      {"X|Y", "CAT|CATS", 9, 0, false, "CAT|CATS", "OLD"},
      {"X|Y", "CAT|DOG|HORSE", 1, 0, false, "CAT|DOG|HORSE", nullptr},        // any two of them
      {"D|O|G", "CAT|DOG|COWS|BIRD", 1, 0, false, "DOG", "OLD|CAT|"},         // all with three letters, then more
      {"X|Y", "ELEPHANT|ANTELOPE", 0, 0, false, "ELEPHANT|ANTELOPE", "OLD"},  // never drawn
      {"M|I|C|E", "MICE", 0, 100, false, "MICE", "OLD"},
  };
  for (auto& c : cases) {
    GameLevel level;
    level.word = c.word;
    level.answers = c.answers;
    level.extraWords = "OLD";
    level.WordRemoval(c.maxCount, c.percent, c.plurals);
    SCOPED_TRACE(std::string(c.answers) + " → " + level.answers + " / " + level.extraWords);
    if (!c.removed) {
      EXPECT_EQ(std::ranges::count(level.answers, '|'), c.maxCount - 1);
      continue;
    }
    EXPECT_EQ(level.answers, c.left);
    // Removed words are added behind the old ones. Only the start is compared, as COWS and BIRD
    // may follow CAT in either order.
    EXPECT_TRUE(level.extraWords.starts_with(c.removed));
  }
}
}  // namespace
