/*
 * Checks the dictionary by asking for single words over HTTP. The tests cover inflected forms,
 * words that get no answer, and the choice among several meanings.
 */
#include "tests/server/ServerFixture.h"

namespace {
class DefinitionsTest : public ServerFixture {};

TEST_F(DefinitionsTest, KnowsWordsInEveryForm) {
  struct {
    const char *asked, *word, *kind;
  } cases[] = {{"stone", "stone", "Noun"}, {"RAN", "run", "Verb"},           {"mice", "mouse", "Noun"},
               {"tried", "try", "Verb"},   {"happily", "happily", "Adverb"}, {"warmer", "warm", "Adjective"},
               {"us", "us", "Pronoun"},    {"shall", "shall", "Verb"}};
  for (auto& [asked, word, kind] : cases) {
    Json definition = Ask(ann, "GET", std::string("/api/word/definitions/") + asked)["definition"];
    // "lookup" repeats the word as it was asked, even in capitals, while "word" is the basic form:
    // "RAN" gives "run".
    EXPECT_EQ(definition["lookup"], asked);
    EXPECT_EQ(definition["word"], word);
    EXPECT_EQ(definition["lexical_category"], kind);
    EXPECT_GT(definition["definition"].AsText().size(), 10);
  }
  // "greaser" has only one that insults people.
  for (const char* unknown : {"xqzt", "greaser", "..%2F..%2Fetc%2Fpasswd", "%25"}) {
    // Percent signs are part of the URL: %2F stands for a slash and %25 for the percent sign
    // itself.
    Json reply = Ask(ann, "GET", std::string("/api/word/definitions/") + unknown);
    EXPECT_EQ(reply["success"], false) << unknown;
  }
}

TEST_F(DefinitionsTest, TellsTheEverydayMeaning) {
  const std::pair<const char*, const char*> cases[] = {
      {"taco", "tortilla"}, {"whales", "mammals"}, {"chess", "board game"}, {"screwed", "turn"},
      {"cake", "flour"},    {"turtle", "shell"},   {"elves", "fairy"},      {"villa", "house"}};
  for (auto& [asked, part] : cases) {
    Json definition = Ask(ann, "GET", std::string("/api/word/definitions/") + asked)["definition"];
    // Looks for a piece of the expected meaning, so the exact wording may change. Plurals and past
    // forms have to lead there too.
    EXPECT_NE(definition["definition"].AsText().find(part), std::string::npos) << asked << definition.Write();
  }
}
}  // namespace
