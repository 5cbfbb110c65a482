#include "menus/ButtonPlayGame.h"

#include "core/MetricSystem.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "levels/LevelScene.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"

void ButtonPlayGame::Start() {
  MyButton::Start();
  for (const char* name : {"OnLocalize", "OnLevelUp", "OnServerSync"}) NotificationCenter::AddObserver(this, name);
  ShowLevel();
}

void ButtonPlayGame::OnButtonClick() {
  MyButton::OnButtonClick();
  LevelScene::PlayDaily(false);
  AmplitudePluginHelper::lastFeatureAccessPoint = "game_lobby_play_button";
  App::Title().LoadScene(SceneType::Game, false);
}

void ButtonPlayGame::ShowLevel() {
  if (buttonLabel) buttonLabel->text = Label(App::Title().PlayerLevel());
}

std::string ButtonPlayGame::Label(int level) const {
  if (level == 1) return Localization::Localize("play_upper", "PLAY");
  return Localization::Localize("level_upper", "LEVEL") + " " +
         MetricSystem::Abbreviate(
             level, {.maxSigFigs = 2, .round = false, .maxValueWithoutAbbr = 10000, .useRichText = false});
}

void ButtonPlayGame::Describe(Members<ButtonPlayGame>& m) {
  m.field("buttonLabel", &ButtonPlayGame::buttonLabel)
      .handler("OnLocalize", &ButtonPlayGame::ShowLevel)
      .handler("OnLevelUp", &ButtonPlayGame::ShowLevel)
      .handler("OnServerSync", &ButtonPlayGame::ShowLevel);  // another device may have brought the player further
}
REGISTER(ButtonPlayGame, MyButton);
