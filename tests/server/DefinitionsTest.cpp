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
    EXPECT_EQ(definition["lookup"], asked);
    EXPECT_EQ(definition["word"], word);
    EXPECT_EQ(definition["lexical_category"], kind);
    EXPECT_GT(definition["definition"].AsText().size(), 10);
  }
  Json villa = Ask(ann, "GET", "/api/word/definitions/villa")["definition"];
  EXPECT_EQ(villa["definition"].AsText().find("revolutionary"), std::string::npos) << "a name";
  for (const char* unknown : {"xqzt", "..%2F..%2Fetc%2Fpasswd", "%25"}) {
    Json reply = Ask(ann, "GET", std::string("/api/word/definitions/") + unknown);
    EXPECT_EQ(reply["success"], false) << unknown;
  }
}
}  // namespace
