/*
 * Lays out files in a temporary folder, names parts of it as roots and checks what Resources finds
 * by path, lists and merges. Roots and own folder are shared by the whole process, so they are set
 * back after use.
 */
#include "engine/storage/Resources.h"

#include <gtest/gtest.h>

#include "engine/log/Log.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class ResourcesTest : public testing::Test {
 protected:
  ~ResourcesTest() override { Resources::SetRoots({}); }

  TestFolder folder;
};

TEST_F(ResourcesTest, AreFoundByPathInTheRootsAlone) {
  folder.Write("secret.txt", "secret");
  // The byte order mark and the comment must not keep the JSON from being read; "a" is asked for
  // below.
  folder.Write("source/game/Popup.json", "\xEF\xBB\xBF{\"a\": 1} // a comment");
  folder.Write("source/game/Popup-small.json", "{}");
  folder.Write("source/game/Neon/Popup.json", "{");
  folder.Write("source/pictures/Neon.json", "own");
  folder.Write("built/pictures/Neon.json", "built");
  folder.Write("built/pictures/Neon.csv", "table");
  folder.Write("built/pictures/Neon.png", "picture");
  folder.Write("built/game/Zebra.json", "{}");
  folder.Write("built/game/.Zebra.json.swp", "an editor's");
  // The order counts: both source and built have pictures/Neon.json, and the first root wins with
  // "own". A root that does not exist is passed over.
  Resources::SetRoots({folder.path / "source/", folder.path / "missing", folder.path / "built"});

  struct {
    std::string path;
    std::optional<std::string> text;
  } cases[] = {
      {"pictures/Neon", "own"},
      {"pictures/Neon.png", "picture"},
      {"/pictures//Neon.csv", "table"},
      {"game/Neon/Popup", "{"},
      {"game/popup", std::nullopt},
      {"game", std::nullopt},
      {"", std::nullopt},
      {"../secret", std::nullopt},
      {"game/../../secret.txt", std::nullopt},
      {folder.path / "secret", std::nullopt},
  };
  for (auto& [path, text] : cases) {
    EXPECT_EQ(Resources::Text(path), text) << path;
    EXPECT_EQ(Resources::Has(path), text.has_value()) << path;
  }

  EXPECT_EQ(Resources::Json("game/Popup")["a"].AsInt(), 1);
  int errors = Log::ErrorCount();
  EXPECT_TRUE(Resources::Json("game/Missing").IsNull());
  // A missing resource gives null without an error, while one that is there but cannot be parsed
  // logs exactly one.
  EXPECT_EQ(Log::ErrorCount(), errors);
  EXPECT_TRUE(Resources::Json("game/Neon/Popup").IsNull());
  EXPECT_EQ(Log::ErrorCount(), errors + 1);

  // The roots are listed as one, without subfolders and dotted files. Popup comes before
  // Popup-small although '-' sorts before '.', so the order is that of the names without their
  // ending.
  EXPECT_EQ(Resources::List("game/"), (std::vector<std::string>{"Popup", "Popup-small", "Zebra"}));
  EXPECT_EQ(Resources::List("game/.."), std::vector<std::string>());
  EXPECT_EQ(Resources::Folders(""), (std::vector<std::string>{"game", "pictures"}));
}

TEST_F(ResourcesTest, AnOwnFolderSaysOnlyWhatDiffers) {
  folder.Write("prices.json", R"({"hints": {"letter": 120, "row": 650}, "days": [1, 2]})");
  folder.Write("game/Other/prices.json", R"({"include": "prices", "hints": {"row": 30}, "days": [3]})");
  Resources::SetRoots({folder.path});
  Resources::SetOwnFolder("game/Other/");
  Json prices = Resources::Json(Resources::Nearest("prices"));
  Resources::SetOwnFolder("");
  // Objects are merged key by key, so "letter" stays 120 and "row" turns from 650 into 30; the
  // array is replaced as a whole.
  EXPECT_EQ(prices.Write(), R"({"hints":{"letter":120,"row":30},"days":[3]})");
  EXPECT_EQ(Resources::Nearest("prices"), "prices");
}

TEST_F(ResourcesTest, OfTheProjectAreFoundFromAnyFolder) {
  auto before = std::filesystem::current_path();
  std::filesystem::current_path(folder.path);
  EXPECT_TRUE(Resources::Has("fonts/Fredoka-Medium"));
  // The current folder belongs to the process, and the temporary one is about to be removed.
  std::filesystem::current_path(before);
}
}  // namespace
