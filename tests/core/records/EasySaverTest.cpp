/*
 * Saves described records to the store and to a server dictionary, loads them back, and converts a
 * model to and from JSON. What goes where is decided by Describe: a saved key leads to the store,
 * a server key to the dictionary, and a field may have either, both or neither. Texts must not
 * depend on the device's language, so the first saving test runs under a locale with a decimal
 * comma. The store is shared by the whole process, so tests close it before and after use.
 */
#include "core/records/EasySaver.h"

#include <gtest/gtest.h>

#include "core/records/EncodableModel.h"
#include "engine/storage/Store.h"
#include "tests/player/CommaLocale.h"

namespace {
struct Record {
  virtual ~Record() = default;
  int level = 0;
  float price = 4.99f;
  // Read from text because the two decimals count: the saved form must be "12.50" and not "12.5".
  Decimal coins = [] {
    Decimal amount;
    Decimal::Parse("12.50", amount);
    return amount;
  }();
  bool muted = true;
  DateTime bought;
  std::string name = "Zoë";
  std::vector<std::string> letters;
  std::map<int, int> packs;
  // Too large for 32 bits, so a narrowing on the way to the server would show.
  int64_t Seconds() const { return 3'000'000'000; }

  static void Describe(Members<Record>& m) {
    // The second argument of saved marks a field for the light save as well; fields without it
    // wait for the full one.
    m.field("level", &Record::level).saved("level", true).server("lvl");
    m.field("price", &Record::price).saved("price").server("price");
    m.field("coins", &Record::coins).saved("coins", true);
    m.field("muted", &Record::muted).saved("muted");
    m.field("bought", &Record::bought).saved("bought");
    m.field("name", &Record::name).server("name");
    m.field("letters", &Record::letters).saved("letters");
    m.field("packs", &Record::packs).saved("packs");
    m.computed("seconds", &Record::Seconds).server("seconds");
  }
};
REGISTER(Record);

struct OwnRecord : Record {
  int extra = 7;
  // Describes the added field alone; those of Record come through the base named in REGISTER.
  static void Describe(Members<OwnRecord>& m) { m.field("extra", &OwnRecord::extra).saved("extra"); }
};
REGISTER(OwnRecord, Record);

class EasySaverTest : public testing::Test {
 protected:
  ~EasySaverTest() override { Store::Close(); }
};

TEST_F(EasySaverTest, ValuesHaveOneFormOnEveryDevice) {
  Store::Close();
  std::optional<CommaLocale> comma(std::in_place);
  OwnRecord own;
  // The saver sees a Record, yet "extra" must be saved too, so it has to go by the object's real
  // type.
  Record& record = own;
  record.packs = {{12, 3}};
  EasySaver saver(record);
  saver.SoftSaveLite();
  // Noted before the full save, which writes "price" as well.
  bool onlyOften = Store::Has("level") && Store::Has("coins") && !Store::Has("price");
  saver.SoftSaveFull();
  JsonDictionary userRecord;
  saver.AddHardSavesToDictionary(userRecord);
  // The locale goes back before the comparisons, so they do not run under it themselves.
  comma.reset();

  EXPECT_TRUE(onlyOften);
  const std::pair<const char*, const char*> texts[] = {{"coins", "12.50"},
                                                       {"muted", "True"},
                                                       {"bought", "01/01/0001 00:00:00"},
                                                       {"letters", "[]"},
                                                       {"packs", "{\"12\":3}"}};
  for (auto& [key, text] : texts) EXPECT_EQ(Store::GetText(key), text) << key;
  EXPECT_EQ(Store::GetInt("level", -1), 0);
  EXPECT_EQ(Store::GetFloat("price"), 4.99f);
  EXPECT_EQ(Store::GetInt("extra"), 7);
  // The values are texts under their server names, computed ones included. "coins" is absent
  // because it has no server key.
  EXPECT_EQ(userRecord.ToString(), R"({"lvl":"0","price":"4.99","name":"Zoë","seconds":"3000000000"})");
  // The keys are already there, and adding them again is refused rather than overwriting them.
  EXPECT_THROW(saver.AddHardSavesToDictionary(userRecord), std::invalid_argument);
}

TEST_F(EasySaverTest, WhatIsLoadedIsWhatWasSavedAndDamageTouchesNothingElse) {
  Store::Close();
  Record saved, loaded;
  saved.level = 12;
  saved.muted = false;
  saved.bought = DateTime(2025, 3, 7, 14, 5, 9);
  saved.letters = {"Q", "Ñ"};
  saved.packs = {{12, 3}};
  EasySaver(saved).SoftSaveFull();
  // Two entries are damaged on purpose: a price that is no number and a list where a map belongs.
  // Those fields keep the values they had before loading.
  Store::SetText("price", "cheap");
  Store::SetText("packs", "[1]");
  Store::SetInt("coins", 1250);  // as older versions kept them
  loaded.packs = {{1, 1}};
  EasySaver(loaded).Load();
  EXPECT_EQ(loaded.level, 12);
  EXPECT_FALSE(loaded.muted);
  EXPECT_EQ(loaded.bought, saved.bought);
  EXPECT_EQ(loaded.letters, saved.letters);
  EXPECT_EQ(loaded.coins, 1250);
  EXPECT_EQ(loaded.price, 4.99f);
  EXPECT_EQ(loaded.packs, (std::map<int, int>{{1, 1}}));
}

struct Club : EncodableModel<Club> {
  int id = 0;
  std::string name = "none";
  Decimal points;
  int shown = 0;

  static void Describe(Members<Club>& m) {
    m.field("id", &Club::id).server("id").saved("c_id");
    m.field("name", &Club::name).server("name");
    m.field("points", &Club::points).server("points").saved("c_pt");
    m.field("shown", &Club::shown);
  }
};

TEST(EncodableModelTest, GoesByItsServerKeysOrByThoseOfTheStore) {
  Json reply;
  // The text "7" becomes a number and the number 12 a text. "many" cannot be read, so points keeps
  // 30, and "shown" is ignored for want of a server key.
  Json::Parse(R"({"id": "7", "name": 12, "points": "many", "shown": 5})", reply);
  Club club, other;
  club.points = 30;
  club.Decode(reply, TemplateModel::Server);
  EXPECT_EQ(club.Encode(TemplateModel::Server).Write(), R"({"id":7,"name":"12","points":30})");
  EXPECT_EQ(club.Encode(TemplateModel::Prefs).Write(), R"({"c_id":7,"c_pt":30})");
  other.shown = 1;
  // Merge leaves "shown" at 1, since the field has no key of either kind.
  other.Merge(club);
  EXPECT_EQ(other.id, 7);
  EXPECT_EQ(other.shown, 1);
}
}  // namespace
