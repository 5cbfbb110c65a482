#include <gtest/gtest.h>

#include "core/app/App.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "player/Player.h"
#include "player/StorageManager.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class KnobsTest : public testing::Test {
 protected:
  KnobsTest() {
    folder.Write("data/games/Test/knobs.json", R"({
      "gameplay": {"a": 0, "b": 0},  // all of it is hidden by what the server sends
      "word_gameplay": {"b": 1, "a": 2},
      "gifts": {"enabled": "true"},
    })");
    Resources::SetRoots({folder.path});
    Store::Close();
    App::SetGame(WordGames::Quillora);
  }
  ~KnobsTest() override {
    Resources::SetRoots({});
    Store::Close();
    App::SetGame(WordGames::Quillora);
  }
  static void Answer(StorageManager& storage, std::string_view text) {
    Json response;
    EXPECT_TRUE(Json::Parse(text, response));
    storage.OnDataUpdate(response);
  }

  TestFolder folder;
};

TEST_F(KnobsTest, SectionsOfTheServerHideThoseOfTheTitle) {
  StorageManager storage("games/Test");
  const KnobsModel& knobs = storage.GetKnobs();
  std::string raw = storage.GetRawKnobsResponse();
  EXPECT_LT(raw.find("\"a\""), raw.find("\"b\""));

  Answer(storage, R"({"data": {"knobs": {"gameplay": {"a": 1}}}})");
  Answer(storage, R"({"meta": {"versions": {}}, "data": {"knobs": {"x": null}}})");
  EXPECT_TRUE(knobs.GetGameplayKnobs().Contains("b"));
  Store::SetInt("total_levels", 12);
  Store::SetText("PP_currPL", R"({"answers":"MY|GYM"})");  // the level in play looks like a section itself
  Answer(storage, R"({"meta": {"versions": {}}, "data": {"knobs": {"gameplay": {"a": 1}, "x": 5, "sales_logic": [],
    "gifts": {"enabled": false}, "player_credits": 1000000, "PP_currPL": {"answers": "NONE"}, "total_levels": 1}}})");
  EXPECT_EQ(StorageManager("games/Test").GetKnobs().GetGameplayKnobs().ToString(), R"({"a":1})");
  EXPECT_EQ(Store::GetText("knobs/x"), "5");
  EXPECT_TRUE(knobs.GetSalesLogic().IsNull());
  EXPECT_TRUE(knobs.IsFeatureEnabled("gifts"));
  EXPECT_EQ(knobs.GetUpdatePromptConfiguration().ToString(), "{}");
  EXPECT_EQ(App::Player().Credits(), 500);
  EXPECT_EQ(Store::GetText("player_credits"), "500");
  EXPECT_EQ(Store::GetInt("total_levels"), 12);
  EXPECT_EQ(Store::GetText("PP_currPL"), R"({"answers":"MY|GYM"})");
}
}  // namespace
