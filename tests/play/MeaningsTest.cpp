/*
 * Taps words and compares the card's three texts with what a small server in the fixture has
 * answered. The handler looks at reply and adds to requests when a request comes in, so a test
 * sets the reply before the tap, lets frames run and reads the log afterwards. The last test
 * leaves the screen out and works on the file of kept definitions.
 */
#include "core/app/App.h"
#include "engine/storage/Files.h"
#include "play/meanings/DisplayWordDefinition.h"
#include "play/meanings/WGDefinitionManager.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"
#include "ui/Localization.h"

namespace {
// What the player sees of definitions; tests/play/meanings.scene plays it with the game server.
class MeaningsTest : public GameFixture {
 protected:
  void Begin() {
    GameFixture::Begin(server.url);
    requests.clear();
  }
  // The words on the card, or nothing.
  static std::string Card() {
    if (!Objects::First<DisplayWordDefinition>()) return "";
    std::string texts;
    // A bar follows each text, so empty ones can be seen: "RAN|||" is a card with its word but no
    // kind or meaning yet.
    for (const char* name : {"Word", "Kind", "Meaning"}) texts += *Objects::Find(name)->Get<Text>()->text + "|";
    return texts;
  }
  static void Tap(const char* word) { WGDefinitionManager::Instance()->DisplayDefinition(word); }
  static void Dismiss() {
    if (auto* card = Objects::First<DisplayWordDefinition>()) card->Call("Dismiss");
    FakeServer::Frames(30);
    EXPECT_EQ(Card(), "");
  }

  std::string requests,
      reply = R"({"definition": {"lookup": "ran", "lexical_category": "Verb", "definition": "hurried"}})";
  FakeServer server{[this](auto& request, auto& response) {
    if (request.target.find("/definitions/") == std::string::npos) return;
    // Cut at the last slash, so a slash within a word has to come escaped, as %2F, to be logged
    // whole.
    requests += request.target.substr(request.target.rfind('/'));
    response.set_content(reply, "application/json");
  }};
};

TEST_F(MeaningsTest, OnlyAFittingReplyIsShown) {
  Begin();
  const std::string good = std::exchange(reply, "");
  const std::string failure = "RAN|ERROR|Oops! We're having trouble finding this definition.|";
  const std::pair<std::string, std::string> cases[] = {
      {"no JSON", failure},
      {R"({"success": false})", failure},
      {R"({"definition": "hurried"})", failure},
      {R"({"definition": {"lookup": "ran"}})", failure},
      {R"({"definition": {"lookup": "run", "definition": "hurry"}})", failure},
      {good, "RAN|verb|hurried|"},
  };
  // The good reply comes last: a definition that has arrived is kept, and later taps on RAN would
  // not ask again.
  for (auto& [answer, card] : cases) {
    reply = answer;
    Tap("RAN");
    FakeServer::Frames(3);
    EXPECT_EQ(Card(), card) << answer;
    Dismiss();
  }
  Tap("A/B?");
  FakeServer::Frames(3);
  EXPECT_TRUE(requests.ends_with("/RAN/A%2FB%3F")) << requests;
}

TEST_F(MeaningsTest, ALateDefinitionIsKeptForTheNextTime) {
  Begin();
  Tap("RAN");
  EXPECT_EQ(Card(), "RAN|||");
  Tap("SEA");  // one at a time
  EXPECT_EQ(Card(), "RAN|||");
  // The frames run by Dismiss let the reply come in while no card is there to show it.
  Dismiss();
  Tap("RAN");
  EXPECT_EQ(Card(), "RAN|verb|hurried|");
  EXPECT_EQ(requests, "/RAN");
  EXPECT_EQ(App::Player().Properties().lifetimeDefinitionsViewed, 2);
}

TEST_F(MeaningsTest, TheDictionaryIsEnglish) {
  Begin();
  Localization::Instance()->SetCurrentLanguage("es");
  Tap("RAN");
  EXPECT_EQ(Card() + requests, "");
}

TEST_F(MeaningsTest, DamagedLinesHarmNoOther) {
  Store::Open(folder.path / "device");
  const char* damaged = "\nnonsense\nA:{\"n\":1}\nB:[1]\nC:{\"n\"";
  Files::Lasting().Replace("Definitions.def", damaged);
  EXPECT_FALSE(StoredDefinitions().Find("A")) << "from the first dictionary";
  Files::Lasting().Replace("Definitions.def", damaged);
  StoredDefinitions stored;
  stored.Add("D", Json::Object({{"definition", "two\nlines: one"}}));
  // A colon ends the word on its line, so this word is not kept, and E must not turn up in its
  // place.
  stored.Add("E:F", Json::Object());
  // Written as it stands, this word would begin a new line that reads like an entry for H.
  stored.Add("G\nH:{}", Json::Object());
  StoredDefinitions again;
  std::string known;
  for (const char* word : {"A", "B", "C", "D", "E", "E:F", "G", "H", "G\nH"})
    if (again.Find(word)) known += word;
  EXPECT_EQ(known, "AD");
  EXPECT_EQ((*again.Find("D"))["definition"], "two\nlines: one");
}
}  // namespace
