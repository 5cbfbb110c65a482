#include "ui/Localization.h"

#include "core/NotificationCenter.h"
#include "engine/app/Application.h"
#include "engine/app/Options.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/engine/storage/TestFolder.h"
#include "ui/language/PaneLocalizeComponent.h"
#include "ui/language/SetLanguageFromOS.h"

namespace {
class LocalizationTest : public InterfaceFixture {
 protected:
  void SetUp() override {
    InterfaceFixture::SetUp();
    Forget();
    folder.Write("en.txt", "play = Play\nscore = {0} of {1}\nred = Red\n");
    Resources::SetRoots({folder.path});
  }
  void TearDown() override {
    InterfaceFixture::TearDown();
    Options::current.language.clear();
    Localization::SetGameName("");
    Resources::SetRoots({});
    Forget();
  }
  static void Forget() {
    Store::Delete("Language");
    Store::Delete(SetLanguageFromOS::overrideKey);
  }
  static Localization* Begin(const std::string& languages = R"(["en", "es"])", const std::string& more = "") {
    return Make(R"({"Localization": {"languages": )" + languages + "}" + more + "}")->Get<Localization>();
  }

  TestFolder folder;
};

TEST_F(LocalizationTest, ATitlesOwnTextsCountBeforeTheSharedOnes) {
  folder.Write("game/Other/en.txt", "play = Ask me\n");
  Resources::SetRoots({folder.path});
  Resources::SetOwnFolder("game/Other/");
  Begin()->SetCurrentLanguage("en");
  Resources::SetOwnFolder("");
  EXPECT_EQ(Localization::Localize("play"), "Ask me");
  EXPECT_EQ(Localization::Localize("red"), "Red");
}

TEST_F(LocalizationTest, ReadsLanguageFiles) {
  folder.Write("es.txt",
               "\t tabbed = kept \r\n\r\n// no = comment\nlines = one\\ntwo\na = b = c\nempty =\n= nothing\nno sign\n"
               "twice = first\ntwice = second\nbutton = Press #game-name\nbutton Mobile = Tap #game-name\n"
               "pear = #currency_l and #currency\n");
  Localization* texts = Begin();
  texts->SetCurrentLanguage("es");
  Localization::SetGameName("Quillora");
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"tabbed", "", "kept"},
      {"// no", "", "// no"},
      {"lines", "", "one\ntwo"},
      {"a", "", "b = c"},
      {"empty", "English", "English"},
      {"no sign", "", "no sign"},
      {"twice", "", "second"},
      {"button", "", "Tap #game-name"},
      {"other", "Play #game-name", "Play Quillora"},
      {"pear", "", " and #currency"},
  };
  for (auto& [key, english, text] : cases) EXPECT_EQ(Localization::Localize(key, english), text) << key;
  EXPECT_EQ(Localization::Localize("coin", "", true), "coin_singular");
}

TEST_F(LocalizationTest, SpeaksTheDevicesLanguageUntilThePlayerChooses) {
  folder.Write("es.txt", "play = Jugar");
  folder.Write("es-ES.txt", "play = Jugar");
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {R"(["en", "es"])", "es-MX", "es"},
      {R"(["en", "es-ES"])", "es-MX", "en"},
      {R"(["en", "es", "es-ES"])", "es-ES", "es-ES"},
      {R"(["en", "es"])", "fr-FR", "en"},
      {R"(["en", "es"])", "es", "es"},
  };
  for (auto& [languages, locale, language] : cases) {
    Options::current.language = locale;
    Begin(languages, R"(, "SetLanguageFromOS": {"disableLanguageSelection": false})");
    EXPECT_EQ(Localization::CurrentLanguage(), language) << languages << locale;
    Frame::End();
    Forget();
  }

  Options::current.language = "en-GB";
  Begin(R"(["en", "es"])", R"(, "SetLanguageFromOS": {"disableLanguageSelection": false})");
  Options::current.language = "es-ES";
  Application::SetPaused(true);
  Application::SetPaused(false);
  EXPECT_EQ(Localization::CurrentLanguage(), "es");
  Store::SetInt(SetLanguageFromOS::overrideKey, 1);
  Options::current.language = "en-GB";
  Application::SetPaused(true);
  Application::SetPaused(false);
  EXPECT_EQ(Localization::CurrentLanguage(), "es");
}

TEST_F(LocalizationTest, AMissingFileLeavesTheDefaults) {
  Begin()->SetCurrentLanguage("en");
  EXPECT_EQ(Store::GetText("Language"), "en");
  Localization::Instance()->SetCurrentLanguage("fr");
  EXPECT_FALSE(Store::Has("Language"));
  EXPECT_EQ(Localization::Localize("play", "PLAY!"), "PLAY!");
  Localization::Instance()->SetCurrentLanguage("en");
  EXPECT_EQ(Localization::Localize("play"), "Play");
  Frame::End();
  EXPECT_EQ(Localization::Localize("play"), "play");
}

TEST_F(LocalizationTest, LabelsFollowTheLanguage) {
  folder.Write("es/game.txt", "play = Jugar\nscore = {0} de {1}");
  folder.Write("es/colours.txt", "red = Rojo");
  Begin()->SetCurrentLanguage("en");
  struct {
    const char* label;
    const char *english, *spanish;
  } cases[] = {
      {R"("text": "PLAY"}, "PaneLocalizeComponent": {"key": "play"})", "Play", "Jugar"},
      {R"("text": "{0}/{1}"}, "PaneLocalizeComponent": {"key": "score", "keyParams": ["3", "red"]})", "3 of red",
       "3 de red"},
      {R"("text": ""}, "PaneLocalizeComponent": {"key": "score", "keyParams": ["3", "red"], "localizeKeyParams": true})",
       "3 of Red", "3 de Rojo"},
      {R"("text": "Own"}, "PaneLocalizeComponent": {"key": "unknown"})", "Own", "Own"},
      {R"("text": "{0}!"}, "PaneLocalizeComponent": {"key": "unknown", "keyParams": ["3"]})", "3!", "3!"},
  };
  std::vector<Text*> labels;
  for (auto& one : cases) labels.push_back(Make(std::string(R"({"Text": {)") + one.label + "}")->Get<Text>());
  Frames();
  for (size_t i = 0; i < labels.size(); i++) EXPECT_EQ(*labels[i]->text, cases[i].english);
  Localization::Instance()->SetCurrentLanguage("es");
  for (size_t i = 0; i < labels.size(); i++) EXPECT_EQ(*labels[i]->text, cases[i].spanish);
}
}  // namespace
