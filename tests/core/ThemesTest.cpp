/*
 * Starts an app from JSON over a temporary resource folder and checks which theme is in force and
 * which file a prefab is taken from. The theme's name is read from the store at the start, so a
 * test writes it before calling Begin. Lookups then go from the chosen theme to the default one,
 * and from the title's folder to that of the main title. Roots, templates and the current theme
 * are global, which is why the fixture resets them around its tests.
 */
#include <gtest/gtest.h>

#include "core/app/App.h"
#include "core/resources/PrefabLoader.h"
#include "core/resources/PrefabsFromFolder.h"
#include "core/resources/WGResources.h"
#include "core/themes/ThemesHandler.h"
#include "engine/app/Frame.h"
#include "engine/interface/Theme.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class ShinyWindow : public Component {};
REGISTER(ShinyWindow, Component);

class ThemesTest : public testing::Test {
 protected:
  void SetUp() override {
    // Shared exists in the default theme alone and Own in both, so the tag of a loaded prefab
    // tells which folder it came from.
    folder.Write("game/T/Prefabs/Views/Skeuomorphic/Shared.json", R"({"tag": "default"})");
    folder.Write("game/T/Prefabs/Views/Skeuomorphic/Own.json", R"({"tag": "default"})");
    folder.Write("game/T/Prefabs/Views/Neon/Own.json", R"({"tag": "neon"})");
    folder.Write("game/T/Windows/Skeuomorphic/ShinyWindow.json", R"({"ShinyWindow": {}})");
    Resources::SetRoots({folder.path});
    // Templates kept from an earlier test would hide the files just written.
    Templates::Forget();
    Store::Delete("chosen_theme");
  }
  void TearDown() override {
    Frame::End();
    Theme::Set("");
    Resources::SetRoots({});
    Templates::Forget();
  }

  // The given text is spliced in behind "appConfig" and must be one or more complete members,
  // without a closing brace of its own. A failed parse ends this function but not the test that
  // called it.
  static void Begin(const std::string& configuration) {
    Json json;
    ASSERT_TRUE(Json::Parse(R"({"App": {}, "AppConfigs": {"appConfig": {"gamePathName": "T"}, )" + configuration + "}}",
                            json, nullptr, true));
    Templates::FromJson(json, "App")->Instantiate();
    // The app gets one frame to start before a test asks for its theme.
    Frame::Run(1 / 60.f);
  }
  // Flat is described but not allowed, so it stands for a theme that is known and yet not open to
  // this title.
  static constexpr const char* twoThemes =
      R"("gameConfig": {"themesEnabled": true, "allowedThemes": ["Skeuomorphic", "Neon"]},
         "themes": {"themes": [{"themeType": "Skeuomorphic"}, {"themeType": "Neon"}, {"themeType": "Flat"}]})";

  TestFolder folder;
};

TEST_F(ThemesTest, TheStoredThemeCountsWhereTheTitleHasIt) {
  const std::pair<const char*, const char*> cases[] = {
      {"", "Skeuomorphic"}, {"Neon", "Neon"}, {"Flat", "Skeuomorphic"}, {"nonsense", "Skeuomorphic"}};
  for (auto& [stored, theme] : cases) {
    // The empty case leaves the store untouched, as on a first start.
    if (*stored) Store::SetText("chosen_theme", stored);
    Begin(twoThemes);
    EXPECT_EQ(ThemesHandler::CurrentThemeName(), theme) << stored;
    EXPECT_EQ(Theme::Name(), theme) << stored;
    Frame::End();
  }
}

TEST_F(ThemesTest, OnlyAThemeOfTheTitleCanBeChosen) {
  Begin(twoThemes);
  // A refused swap keeps the current theme and writes nothing, so the next start is not affected
  // either.
  App::ThemesHandler()->SwapTheme(Themes::Flat);
  EXPECT_EQ(ThemesHandler::CurrentThemeName(), "Skeuomorphic");
  EXPECT_FALSE(Store::Has("chosen_theme"));
  App::ThemesHandler()->SwapTheme(Themes::Neon);
  EXPECT_EQ(ThemesHandler::AddThemeName("Game"), "Game_Neon");
  EXPECT_EQ(Store::GetText("chosen_theme"), "Neon");
}

TEST_F(ThemesTest, WhatAThemeLacksComesFromTheDefaultOne) {
  Store::SetText("chosen_theme", "Neon");
  Begin(twoThemes);
  EXPECT_EQ(PrefabLoader::LoadPrefab("Views", "Own")->tag, "neon");
  EXPECT_EQ(PrefabLoader::LoadPrefab("Views", "Shared")->tag, "default");
  EXPECT_EQ(PrefabLoader::LoadPrefab("Views", "Missing"), nullptr);

  // This prefab lies one folder deeper and in the default theme, while Neon is chosen. It must be
  // found without an error being logged on the way.
  folder.Write("game/T/Prefabs/Views/Skeuomorphic/fireflies/Jar.json", R"({"tag": "feature"})");
  Resources::SetRoots({folder.path});
  int errors = Log::ErrorCount();
  EXPECT_EQ(PrefabLoader::LoadPrefab("Views", "Jar")->tag, "feature");
  EXPECT_EQ(Log::ErrorCount(), errors);

  auto* windows = SceneObject::Create("windows")->Add<PrefabsFromFolder>();
  windows->folder = "Windows";
  auto* window = windows->LoadStrictlyTypeNamedPrefab<ShinyWindow>();
  ASSERT_TRUE(window);
  // The window comes back inactive, so showing it is up to the caller.
  EXPECT_FALSE(window->object->IsActive());
  // Repeated calls return the same window; passing true makes another one.
  EXPECT_EQ(windows->LoadStrictlyTypeNamedPrefab<ShinyWindow>(), window);
  EXPECT_NE(windows->LoadStrictlyTypeNamedPrefab<ShinyWindow>(true), window);
  // Destroy is enough for the window not to be handed out again, although no frame has run since.
  window->object->Destroy();
  EXPECT_NE(windows->LoadStrictlyTypeNamedPrefab<ShinyWindow>(), window);
}

TEST_F(ThemesTest, WhatATitleLacksComesFromTheMainOne) {
  folder.Write("game/Quillora/Prefabs/Views/Skeuomorphic/Own.json", R"({"tag": "main"})");
  folder.Write("game/Quillora/Prefabs/Views/Skeuomorphic/Main.json", R"({"tag": "main"})");
  Begin(twoThemes);
  // Both titles have an Own, and that of the running title wins.
  EXPECT_EQ(PrefabLoader::LoadPrefab("Views", "Own")->tag, "default");
  EXPECT_EQ(PrefabLoader::LoadPrefab("Views", "Main")->tag, "main");
  std::string names;
  for (SceneObject* each : WGResources::Templates("Prefabs/Views/Skeuomorphic")) names += each->name + each->tag + " ";
  // The merged list holds one entry for a name and is sorted by name: Own appears once, with the
  // title's tag.
  EXPECT_EQ(names, "Mainmain Owndefault Shareddefault ");
}

TEST_F(ThemesTest, ATitleWithoutThemesHasPlainNames) {
  // A list of themes alone does not switch theming on; "themesEnabled" is absent here.
  Begin(R"("themes": {"themes": [{"themeType": "Neon"}]})");
  EXPECT_EQ(ThemesHandler::AddThemeName("Game"), "Game");
  EXPECT_EQ(ThemesHandler::AddThemeFolder("Windows"), "Windows");
}
}  // namespace
