/*
 * Stores values through the different helpers and reads them back as the next start of the game
 * would. Opening the store again on the same folder forgets whatever has not reached the file, so
 * a test runs a frame or flushes first when it wants the values to last. Besides plain values this
 * covers hints counted in the player's properties, lists, the moment of writing, and texts written
 * under another locale.
 */
#include "player/Prefs.h"

#include <gtest/gtest.h>

#include "core/app/App.h"
#include "core/records/JsonSerializable.h"
#include "engine/app/Frame.h"
#include "player/Player.h"
#include "player/PrefsExtension.h"
#include "player/PrefsSerializationManager.h"
#include "player/PrettyPrint.h"
#include "player/SerializableKeyValuePair.h"
#include "tests/engine/storage/TestFolder.h"
#include "tests/player/CommaLocale.h"

namespace {
using Words = std::vector<std::string>;

class PrefsTest : public testing::Test {
 protected:
  PrefsTest() { Store::Open(folder.path); }
  ~PrefsTest() override {
    Frame::End();
    Store::Close();
  }

  TestFolder folder;
};

TEST_F(PrefsTest, KeepWhatTheLevelScreensTell) {
  // The values before anything has been stored.
  EXPECT_EQ(Prefs::freePlayLevel, -1);
  EXPECT_EQ(Prefs::extraProgress + Prefs::extraTarget + Prefs::totalExtraAdded, 0);
  EXPECT_EQ(Prefs::currentGameMode, GameMode::Normal);
  EXPECT_EQ(Prefs::GetExtraWords(0, 0, 7), Words());

  Prefs::extraTarget = 12;
  Prefs::currentGameMode = GameMode::Crossword;
  Prefs::SetExtraWords(0, 0, 7, {"ARE", "EAR"});
  Prefs::SetExtraWordsEvents("lightning", {"ERA"});
  Prefs::AddToNumHint(0, 0, 7);
  Prefs::AddToNumHint(0, 0, 7);
  // The frame writes the file and Open drops what is in memory, so the checks below see what the
  // file holds.
  Frame::Run(0);
  Store::Open(folder.path);
  EXPECT_EQ(Prefs::extraTarget, 12);
  EXPECT_EQ(Prefs::currentGameMode, GameMode::Crossword);
  EXPECT_EQ(Store::GetText("extra_words_0_0_7"), R"(["ARE","EAR"])");
  EXPECT_EQ(Prefs::GetExtraWords(0, 0, 7), (Words{"ARE", "EAR"}));
  EXPECT_EQ(Prefs::GetExtraWordsEvents("lightning"), Words{"ERA"});
  EXPECT_EQ(Prefs::GetNumHint(0, 0, 7), 2);
  // The numbers are part of the key, and pack 7 must not be mixed up with 70.
  EXPECT_EQ(Prefs::GetNumHint(0, 0, 70), 0);

  // An entry that is null is left out, while a number is taken as its text.
  Store::SetText("extra_words_0_0_7", R"(["ARE",null,7])");
  EXPECT_EQ(Prefs::GetExtraWords(0, 0, 7), (Words{"ARE", "7"}));
}

TEST_F(PrefsTest, CountHintsInThePlayersProperties) {
  // Begins with empty properties and holds a reference to them, so the counts below are the
  // player's own.
  PlayerProperties& player = App::Player().Properties() = {};
  EXPECT_FALSE(Prefs::HasUsedHint());
  // Marks that a hint was used but leaves the lifetime count at 0.
  Prefs::UsedHint(true);
  EXPECT_TRUE(Prefs::HasUsedHint());
  EXPECT_EQ(player.lifetimeHints, 0);
  player.lifetimeMegaHints = 5;
  // This flag has no value of its own: it is true when the count is above 0. Setting it to false
  // turns 5 into 0, and setting it to true then makes 1.
  EXPECT_TRUE(Prefs::hasUsedHintMega);
  Prefs::hasUsedHintMega = false;
  EXPECT_EQ(player.lifetimeMegaHints, 0);
  Prefs::hasUsedHintMega = true;
  EXPECT_EQ(player.lifetimeMegaHints, 1);
  EXPECT_FALSE(Prefs::hasUsedHintPicker || Prefs::hasUsedHintCheck);
  player = {};
}

TEST_F(PrefsTest, KeepListsOfNumbers) {
  using Numbers = std::vector<int>;
  for (const Numbers& numbers : {Numbers{4, 7, 12}, Numbers{}}) {
    PrefsExtension::SetIntArray("numbers", numbers);
    // An empty list that was stored comes back empty and is not replaced by the default of two
    // fives.
    EXPECT_EQ(PrefsExtension::GetIntArray("numbers", 5, 2), numbers);
  }
  // Empty parts and parts that are no numbers are passed over, which leaves 4 and 7.
  Store::SetText("numbers", "4,,x,7,");
  EXPECT_EQ(PrefsExtension::GetIntArray("numbers"), (Numbers{4, 7}));
  // With nothing stored, the default 0 is repeated three times.
  EXPECT_EQ(PrefsExtension::GetIntArray("none", 0, 3), (Numbers{0, 0, 0}));
}

TEST_F(PrefsTest, AreWrittenOnceAFrame) {
  auto isWritten = [&](const char* key) {
    Store::Open(folder.path);  // forgets what is not in the file
    return Store::Has(key);
  };
  Store::SetInt("before", 1);
  // Without a manager in the scene there is nobody to wait for, so the file is written at once and
  // the result is true.
  EXPECT_TRUE(PrefsSerializationManager::SavePrefs());
  EXPECT_TRUE(isWritten("before"));

  SceneObject::Create("Prefs")->Add<PrefsSerializationManager>();
  Store::SetInt("later", 1);
  // False means put off: the manager writes when the frame runs.
  EXPECT_FALSE(PrefsSerializationManager::SavePrefs());
  EXPECT_FALSE(isWritten("later"));
  // Set again, because the check above opened the store anew and so dropped the value that was
  // waiting.
  Store::SetInt("later", 1);
  EXPECT_FALSE(PrefsSerializationManager::SavePrefs());
  Frame::Run(0);
  EXPECT_TRUE(isWritten("later"));
}

// A record with a text, a decimal, a float and a list. Describe ties each member to its name in
// the text, which may differ, as with sale_price.
struct Purchase : JsonSerializable<Purchase> {
  std::string id;
  Decimal credits;
  float price = 0;
  std::vector<SerializableKeyValuePair<std::string, Decimal>> extras;

  static void Describe(Members<Purchase>& m) {
    m.field("id", &Purchase::id)
        .field("credits", &Purchase::credits)
        .field("sale_price", &Purchase::price)
        .field("extras", &Purchase::extras);
  }
};

// What one device has written must be readable on every other, whatever language they are set to.
TEST_F(PrefsTest, TextsAreTheSameInEveryLanguage) {
  // Held in an optional so that it can end in the middle of the test: the values are written under
  // this locale and read after it is gone.
  std::optional<CommaLocale> comma(std::in_place);
  Purchase purchase;
  purchase.id = "id_credits4";
  purchase.credits = Decimal(1250.5);
  purchase.price = 4.99f;
  purchase.extras = {{"gems", 1000}};
  std::string text = purchase.Serialize();
  std::optional<Purchase> read = Purchase::Deserialize(text);
  std::string pretty = PrettyPrint::PrintJson(Json::Object({{"a", Json::Array({1000, "x", 1250.5})}}), true);
  // The number is part of the key. Written as 1.000 it would make another key, and the count could
  // not be found again.
  Prefs::AddToNumHint(1000, 0, 1);
  Store::SetFloat("price", 1250.5f);
  Store::Flush();
  comma.reset();

  Store::Open(folder.path);
  EXPECT_EQ(Store::GetInt("numhint_used_1000_0_1"), 1);
  EXPECT_EQ(Store::GetFloat("price"), 1250.5f);
  EXPECT_EQ(pretty, "{\n\t\"a\" : [\n\t\t1000 (Int64),\n\t\t\"x\",\n\t\t1250.5 (Double)\n\t]\n}");
  // The float appears with the digits it was given, 4.99, and the whole decimal 1000 without a
  // fraction.
  EXPECT_EQ(text, R"({"id":"id_credits4","credits":1250.5,"sale_price":4.99,"extras":[{"Key":"gems","Value":1000}]})");
  ASSERT_TRUE(read);
  EXPECT_EQ(read->credits, Decimal(1250.5));
  EXPECT_EQ(read->price, 4.99f);
  EXPECT_EQ(read->extras.at(0).value, Decimal(1000));
  // Neither null nor a text that breaks off makes a purchase.
  EXPECT_FALSE(Purchase::Deserialize("null") || Purchase::Deserialize("{\"id\":"));
}
}  // namespace
