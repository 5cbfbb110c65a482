#include "economy/CurrencyController.h"
#include "engine/objects/Maker.h"
#include "engine/storage/Files.h"
#include "tests/net/GameFixture.h"
#include "titles/critterly/CRVGameEcon.h"
#include "titles/critterly/autopilot/BoardSketch.h"
#include "titles/critterly/levels/CRVDataParser.h"
#include "titles/critterly/play/CRVLevelRun.h"
#include "titles/critterly/shelter/CRVShelter.h"

using namespace Critterly;

class CritterlyRunTest : public GameFixture {
 protected:
  using Records = Maker<Player, std::string>;
  void SetUp() override {
    Records::Of<CRVPlayer>("");
    Begin("");
    App::Player().level = 9;
  }
  void TearDown() override {
    GameFixture::TearDown();
    Records::Of<Player>("");
  }
  static CRVLevelRun& Run() { return CRVLevelRun::Current(); }
  void Sketch(const std::vector<std::string>& columns) {
    Run().Begin(SketchLevel(9, columns), false);
    Run().SaveGame();
  }
  // A new process.
  void Again() {
    Frame::End();
    Begin("");
    Run().Begin({}, false);
    Run().StartLevel();
  }
  static std::string Letters() {
    std::string letters;
    for (const ColData& column : Run().currentLeveldata.colData) letters += column.letterData + " ";
    return letters;
  }
};

TEST_F(CritterlyRunTest, ALevelGoesOnAsItWasLeft) {
  Sketch({"dogP", "catsP", "teno"});
  Run().Submit({{1, 0}, {1, 1}, {1, 2}}, false);
  Run().Submit({{0, 0}, {0, 1}, {0, 2}}, false);
  const std::string letters = Letters();
  const auto waiting = Run().petsSpawnList;
  Again();
  EXPECT_EQ(Letters(), letters);
  EXPECT_EQ(Run().petsSpawnList, waiting);
  EXPECT_EQ(Run().PetsCaptured(), 1);
}

TEST_F(CritterlyRunTest, ADamagedRunBeginsAnew) {
  Sketch({"dogP", "cats"});
  Store::SetText("crvlvd_critterly.crvchaptermode", "{\"lvl\": 9, \"c\": [");
  Again();
  EXPECT_EQ(Run().currentLeveldata.level, 9);
  EXPECT_GE(Run().currentLeveldata.colData.size(), 4u);
}

// Earlier versions of the game made some in which nothing opens the first column.
TEST_F(CritterlyRunTest, ALevelThatCantBeWonGivesWayToAnotherWithTheNextTry) {
  Sketch({"a#b#P", "c#d#", "teno"});
  EXPECT_FALSE(Run().currentLeveldata.CanAlwaysBeEmptied());
  Run().RestartLevel();
  Run().StartLevel();
  EXPECT_TRUE(Run().currentLeveldata.CanAlwaysBeEmptied());
}

TEST_F(CritterlyRunTest, CoinsAndPetsComeBackTogether) {
  App::Player().SetCredits(249);
  Sketch({"ob*c*P", "catee"});
  Run().Submit({{1, 0}, {1, 1}, {1, 2}}, false);
  EXPECT_EQ(Run().petsEscapedList.size(), 1u);
  EXPECT_TRUE(Run().PayForPets().empty()) << "one coin is missing";
  EXPECT_EQ(CurrencyController::GetBalance(), 249);
  Again();
  EXPECT_EQ(Letters(), "obc catee ") << "what nobody has paid for has not happened";

  App::Player().SetCredits(250);
  Run().Submit({{1, 0}, {1, 1}, {1, 2}}, false);
  EXPECT_FALSE(Run().PayForPets().empty());
  Again();
  EXPECT_EQ(CurrencyController::GetBalance(), 0);
  EXPECT_TRUE(Run().petsEscapedList.empty());
  EXPECT_EQ(std::ranges::count(Run().currentLeveldata.colData, true, &ColData::initialPet), 1);
}

TEST_F(CritterlyRunTest, HelpersCostNothingInTheFirstLevels) {
  App::Player().level = 20;
  EXPECT_EQ(CRVLevelRun::CostOf(Powerup::Shuffle), 0);
  App::Player().level = 21;
  EXPECT_EQ(CRVLevelRun::CostOf(Powerup::Shuffle), 60);
  App::Player().SetCredits(59);
  EXPECT_FALSE(Run().Use(Powerup::Shuffle));
  App::Player().SetCredits(60);
  EXPECT_TRUE(Run().Use(Powerup::Shuffle));
  EXPECT_EQ(CurrencyController::GetBalance(), 0);
  EXPECT_EQ(CRVPlayer::Instance().PowerupsUsed(Powerup::Shuffle), 1);
}

// The editor's own file counts before the game's, until it is damaged.
TEST_F(CritterlyRunTest, EditedLevelsKeepWhatLiesInTheWay) {
  App::Player().playerBucket = "A";
  CRVLevelData edited = *CRVDataParser::GetPredefinedLevel(9);
  edited.colData[0].SetTileCrate(0, true);
  edited.petsExtra = 3;
  ASSERT_TRUE(CRVDataParser::Replace(edited.ToSerializableDictionary()));
  EXPECT_TRUE(CRVDataParser::GetPredefinedLevel(9)->colData[0].IsTileCrate(0));
  EXPECT_EQ(CRVDataParser::GetPredefinedLevel(9)->petsExtra, 3);
  EXPECT_FALSE(Files::Lasting().Has("Chapter0_b.txt"));
}
