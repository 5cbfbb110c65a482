#pragma once

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Hands.h"
#include "levels/QLDataParser.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"
#include "play/wheel/LineDrawer.h"
#include "play/wheel/Pan.h"
#include "play/wheel/WheelFinger.h"
#include "tests/net/GameFixture.h"

// The real game in the middle of a level.
class LevelFixture : public GameFixture {
 protected:
  void SetUp() override { Screen::Open({.width = 540, .height = 960, .window = false}); }
  void TearDown() override {
    GameFixture::TearDown();
    Screen::Close();
  }

  // A player of that level. Amber is hungry, or she would help.
  void BeginAt(int level) {
    Store::Open(folder.path / "device");
    Store::SetInt("player_level", level);
    if (level >= 10) Store::SetText("qlrpet_AMBER", R"({"unlocked": true})");
    Store::Flush();
    Open();
  }
  // From the start of the game, as it was left. Whatever ran before has been killed.
  void Open() {
    End();
    Store::Open(folder.path / "device");
    PlayingLevel::Load();  // what another test has played would be saved at the start
    Begin("");
    QLDataParser::Instance()->ReInitialize();  // another test may have had other files
    App::Title().LoadScene(SceneType::Game, true);
    auto ready = [] { return LineDrawer::Instance() && !LineDrawer::Instance()->allowedPositions.empty(); };
    for (int frames = 0; !ready() && frames < 300; frames++) FakeServer::Frames(1);
    ASSERT_TRUE(ready());
  }
  // Also waits until the word above the wheel has gone.
  static void Swipe(const std::string& word) {
    ASSERT_TRUE(WheelFinger::Swipe(word)) << word;
    while (Hands::Busy()) FakeServer::Frames(1);
    FakeServer::Frames(40);
  }
};
