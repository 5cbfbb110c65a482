#include "engine/objects/Maker.h"
#include "tests/net/GameFixture.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/GameProgressManager.h"
#include "titles/timbrelle/board/BlockGame.h"

namespace Cubrix {
namespace {
class ToldPlayer : public CubrixPlayer {
 public:
  void Hear(const Json& server) { TrustServerData(server); }
};
REGISTER(ToldPlayer, CubrixPlayer);

class CubrixPlayerTest : public GameFixture {
 protected:
  using Records = Maker<Player, std::string>;
  void SetUp() override {
    Records::Of<ToldPlayer>("");
    Begin("");
  }
  void TearDown() override {
    GameFixture::TearDown();
    Records::Of<Player>("");
  }
  static ToldPlayer& Told() { return dynamic_cast<ToldPlayer&>(App::Player()); }
};

TEST_F(CubrixPlayerTest, TheServerKnowsWhichLessonsWereSeen) {
  Told().SetFtuxStatus(FtuxId::HOWTOPLAY_POPUP);
  Told().Hear(Json::Object({{"level", 1}, {"keys", "all of them"}}));
  EXPECT_TRUE(Told().GetFtuxStatus(FtuxId::HOWTOPLAY_POPUP));
  Told().Hear(Json::Object({{"level", 1}, {"keys", "16384"}}));
  EXPECT_TRUE(Told().GetFtuxStatus(FtuxId::SHAPE_ROTATE));
  EXPECT_FALSE(Told().GetFtuxStatus(FtuxId::HOWTOPLAY_POPUP));
  Told().SetFtuxStatus(FtuxId::NONE);
  EXPECT_EQ(Told().Encode()["keys"].ToText(), "16384");
}

TEST_F(CubrixPlayerTest, WhatALevelHasTakenLastsAsLongAsThatLevel) {
  Told().CountPowerup(PowerUpType::Trash, true);
  Told().IncrementCurrentRotationsUsed(GameMode::Challenge);
  GameProgressManager::ClearProgress(GameMode::Zen);  // a game of zen in between has ended
  Begin("");
  EXPECT_FALSE(Told().IsFreePowerupAvailable(PowerUpType::Trash));
  EXPECT_EQ(Told().GetCurrentRotationsUsed(GameMode::Challenge), 1);
  GameProgressManager::ClearProgress(GameMode::Challenge);
  EXPECT_TRUE(Told().IsFreePowerupAvailable(PowerUpType::Trash));
  EXPECT_EQ(Told().lifetimePowerupUsed, 1);
}

TEST(CubrixGameEcon, WhatMakesNoSenseChangesNothing) {
  AnyKnob::ReadAll(Json::Object({{"pw_up_c", Json::Object({{"brk", -60}})}, {"l_rc_t", 0}, {"mx_l", "many"}}));
  EXPECT_EQ(CubrixGameEcon::GetPowerupCost(PowerUpType::Bomb), 60);
  EXPECT_EQ(CubrixGameEcon::GetLifeRechargeTimeMins(), 15);
  EXPECT_EQ(CubrixGameEcon::GetMaxPlayerLives(), 5);
}
}  // namespace
}  // namespace Cubrix
