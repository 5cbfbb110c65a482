#include <gtest/gtest.h>

#include "engine/values/Random.h"
#include "titles/critterly/autopilot/BoardSketch.h"
#include "titles/critterly/levels/CRVWordList.h"
#include "titles/critterly/levels/LetterGetter.h"
#include "titles/critterly/play/CRVGameMode.h"

using namespace Critterly;

namespace {
CRVGameMode Board(const std::vector<std::string>& columns, int petsExtra = 0) {
  CRVLevelData level = SketchLevel(50, columns);
  level.petsExtra = petsExtra;
  CRVGameMode game;
  game.Begin(std::move(level), false);
  return game;
}

std::vector<TurnStep::Kind> Kinds(const std::vector<TurnStep>& steps) {
  std::vector<TurnStep::Kind> kinds;
  for (const TurnStep& step : steps) kinds.push_back(step.kind);
  return kinds;
}
}  // namespace

TEST(CritterlyRules, NothingHappensForWhatIsNoWord) {
  CRVGameMode game = Board({"catP", "xq#z"});
  EXPECT_TRUE(game.PlayWord({{0, 0}, {0, 1}}).empty()) << "too short";
  EXPECT_TRUE(game.PlayWord({{0, 2}, {0, 0}, {0, 1}}).empty()) << "tca";
  EXPECT_TRUE(game.PlayWord({{0, 0}, {0, 1}, {0, 1}}).empty()) << "one letter twice";
  EXPECT_TRUE(game.PlayWord({{0, 0}, {0, 1}, {5, 0}}).empty()) << "outside";
  EXPECT_EQ(game.currentLeveldata.colData[0].letterData, "cat");
}

TEST(CritterlyRules, APetOnTheGroundIsHomeBeforeAnyBalloonFlies) {
  CRVGameMode game = Board({"catP", "eb*"});
  auto steps = game.PlayWord({{0, 0}, {0, 1}, {0, 2}});
  EXPECT_EQ(Kinds(steps), (std::vector{TurnStep::Cleared, TurnStep::Captured, TurnStep::Won}));
  EXPECT_EQ(game.PetsCaptured(), 1);
}

TEST(CritterlyRules, NeighboursLoseTheirCratesAndWebs) {
  // Beside the t a crate with a web on it, beside the a a crate, diagonal to the t another one.
  CRVGameMode game = Board({"cat", "ee#e#%e#", "oooP"});
  TurnStep cleared = game.PlayWord({{0, 0}, {0, 1}, {0, 2}}).front();
  EXPECT_EQ(cleared.freed, (std::vector<TileAt>{{1, 2}}));
  EXPECT_EQ(cleared.tiles, (std::vector<TileAt>{{0, 0}, {0, 1}, {0, 2}, {1, 1}}));
  const ColData& beside = game.currentLeveldata.colData[1];
  ASSERT_EQ(beside.Height(), 3);
  EXPECT_TRUE(beside.IsTileCrate(1)) << "it has lost its web only";
  EXPECT_FALSE(beside.IsTileSpiderweb(1));
  EXPECT_TRUE(beside.IsTileCrate(2));
}

TEST(CritterlyRules, BalloonsFlyWithNothingButBalloonsOrAPetAbove) {
  struct Case {
    const char* column;
    size_t flown;
  };
  for (auto [column, flown] : {Case{"ab*c*P", 2}, {"ab*cP", 0}, {"ab*%P", 0}, {"ab*c*%P", 0}, {"ab*%c*P", 1}}) {
    CRVGameMode game = Board({column, "sense", "catee"});
    auto steps = game.PlayWord({{2, 0}, {2, 1}, {2, 2}});
    EXPECT_EQ(std::ranges::count(steps, TurnStep::CarriedOff, &TurnStep::kind), flown) << column;
    EXPECT_EQ(game.petsEscapedList.size(), flown > 0 ? 1u : 0u) << column;
    EXPECT_EQ(steps.back().reason == LoseCondition::PetEscaped, flown > 0) << column;
  }
}

TEST(CritterlyRules, PetsThatWereBroughtBackComeFirst) {
  CRVGameMode game = Board({"ab*P", "oc*P", "catee"}, 1);
  game.PlayWord({{2, 0}, {2, 1}, {2, 2}});
  ASSERT_EQ(game.petsEscapedList.size(), 2u);
  const auto escaped = game.petsEscapedList;
  auto steps = game.BringBackPets();
  std::vector<CritterType> arrived;
  for (const TurnStep& step : steps)
    if (step.kind == TurnStep::Arrived) arrived.push_back(step.pet);
  EXPECT_EQ(arrived, (std::vector{escaped[1], escaped[0]}));
  EXPECT_EQ(game.petsSpawnList.size(), 1u);
}

TEST(CritterlyRules, AnEmptyColumnIsRefilledAsItWasAndANewPetComes) {
  CRVGameMode game = Board({"ct*eP", "atest", "ooooo"}, 1);
  auto steps = game.PlayWord({{0, 0}, {1, 0}, {0, 1}});  // the balloon's letter too
  EXPECT_EQ(Kinds(steps), (std::vector{TurnStep::Cleared}));
  game = Board({"ct*P", "atest", "ooooo"}, 1);
  steps = game.PlayWord({{0, 0}, {1, 0}, {0, 1}});
  EXPECT_EQ(Kinds(steps), (std::vector{TurnStep::Cleared, TurnStep::Captured, TurnStep::Refilled, TurnStep::Arrived}));
  EXPECT_TRUE(game.currentLeveldata.colData[0].IsTileBalloon(1));
}

TEST(CritterlyRules, TheFirstLevelIsALessonWithItsWords) {
  CRVLevelData level = *CRVLevelData::FromJSON(
      R"({"lvl": 1, "c": [{"ip": true, "mch": 2, "il": "dc"}, {"mch": 1, "il": "s"}, {"mch": 2, "il": "ta"}]})");
  level.InitializeLetterData(true);
  CRVGameMode game;
  game.Begin(level, true);
  auto steps = game.PlayWord({{0, 1}, {2, 1}, {2, 0}});
  EXPECT_EQ(Kinds(steps), (std::vector{TurnStep::Cleared, TurnStep::Refilled}));
  const std::string& refilled = game.currentLeveldata.colData[2].letterData;
  EXPECT_EQ(refilled, "og");
  EXPECT_EQ(game.PlayWord({{0, 0}, {2, 0}, {2, 1}}).back().kind, TurnStep::Won);
}

TEST(CritterlyRules, HelpersLeaveABoardWithWords) {
  CRVGameMode game = Board({"xx#P", "zzz", "vvv%"});
  EXPECT_FALSE(game.HasWords());
  EXPECT_EQ(game.Shuffle().size(), 6u);
  EXPECT_TRUE(game.HasWords());
  EXPECT_EQ(game.currentLeveldata.colData[2].letterData[2], 'v') << "webs hold their letters";

  game = Board({"xxP", "zzz"});
  EXPECT_EQ(game.AddColumn(), 2);
  EXPECT_TRUE(game.HasWords());
  EXPECT_EQ(game.currentLeveldata.colData[2].Height(), 3) << "as high as the highest";
}

TEST(CritterlyLevels, DrawnLettersSpellAWordAndComeNoMoreThanThreeTimes) {
  Random::SetSeed(1);
  for (int number = 101; number < 200; number++) {
    CRVLevelData level = CRVLevelData::CreateRandom(number);
    for (const ColData& column : level.colData)
      EXPECT_FALSE(column.IsTileBalloon(column.maxHeight - 1)) << "it would fly at once";
    level.InitializeLetterData(false);
    std::string free, all;
    for (const ColData& column : level.colData)
      for (int row = 0; row < column.Height(); row++) {
        char letter = column.letterData[static_cast<size_t>(row)];
        EXPECT_EQ(letter == '-', column.IsTileCrate(row));
        if (letter == '-') continue;
        all += letter;
        if (column.IsSelectable(row)) free += letter;
      }
    EXPECT_TRUE(CRVWordList::TryFormWord(free)) << free;
    for (char letter : all) EXPECT_LE(std::ranges::count(all, letter), 3) << all;
  }
}

// Between crates alone nothing opens: the last pet of the second one could never come home.
TEST(CritterlyLevels, NoPetIsShutInForEver) {
  auto column = [](const char* crates) {
    return *ColData::Parse(0, Json::Object({{"mch", std::strlen(crates)}, {"tlcr", crates}}));
  };
  CRVLevelData open{.colData = {column("x-"), column("xx"), column("---")}},
      shut{.colData = {column("xx"), column("xx"), column("---")}};
  EXPECT_TRUE(open.CanAlwaysBeEmptied());
  EXPECT_FALSE(shut.CanAlwaysBeEmptied());
  Random::SetSeed(5);
  for (int number = 101; number < 5000; number++)
    EXPECT_TRUE(CRVLevelData::CreateRandom(number).CanAlwaysBeEmptied()) << number;
}

// Wishes that can't be met, and more tiles than three of each letter fill, end too.
TEST(CritterlyLevels, ImpossibleWishesEnd) {
  LevelTuning tuning;
  tuning.minimumUsableTiles = 1000;
  tuning.columnHeightMin = tuning.columnHeightMax = 11;
  tuning.levelColumnCountMin = tuning.levelColumnCountMax = 12;
  CRVLevelData level = CRVLevelData::CreateRandom(101, tuning);
  level.InitializeLetterData(true);
  EXPECT_EQ(level.colData.size(), 12u);
}

TEST(CritterlyLevels, ARecordIsTheSameAfterItWasStored) {
  CRVLevelData level = CRVLevelData::CreateRandom(101);
  level.InitializeLetterData(false);
  level.colData[0].SetPet(CritterType::Koi, 4);
  EXPECT_EQ(CRVLevelData::FromJSON(level.ToJSON())->ToJSON(), level.ToJSON());
  for (const char* damaged : {"", "[1]", "{\"lvl\": \"x\"}", "{\"lvl\": 3, \"c\": [{\"mch\": -4}]}", "{\"c\": [7]}"})
    EXPECT_FALSE(CRVLevelData::FromJSON(damaged)) << damaged;
}

TEST(CritterlyLevels, ColumnsReadWhatPeopleWrite) {
  auto read = [](const char* text) {
    Json json;
    Json::Parse(text, json);
    return *ColData::Parse(0, json);
  };
  EXPECT_EQ(read(R"({"ip": true, "mch": "3"})").maxHeight, 3);
  EXPECT_FALSE(read(R"({"ip": "true", "mch": 3})").initialPet);
  EXPECT_EQ(read(R"({"ip": false, "cpid": 3, "mch": 3})").petType, CritterType::None);
  EXPECT_EQ(read(R"({"ip": true, "cpid": 99, "mch": 3})").petType, CritterType::None);
  EXPECT_TRUE(read(R"({"mch": 4, "tlcr": "x-"})").IsTileCrate(0));
  EXPECT_FALSE(read(R"({"mch": 4, "tlcr": "x-"})").IsTileCrate(3));
}

TEST(CritterlyWords, HintsGoOnFromWhatIsChosen) {
  EXPECT_EQ(CRVWordList::TryWordHint("ca", "cats")->size(), 3u);
  EXPECT_EQ(CRVWordList::TryWordHint("god", "doggone")->size(), 3u);
  EXPECT_FALSE(CRVWordList::TryWordHint("", "xxzz"));
  EXPECT_FALSE(CRVWordList::IsWord("CATT"));
  EXPECT_NE(CRVWordList::TryFormWord("catdog", "g")->find('G'), std::string::npos);
}
