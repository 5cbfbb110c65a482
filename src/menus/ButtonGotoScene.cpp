#include "menus/ButtonGotoScene.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "levels/LevelScene.h"
#include "tracking/AmplitudePluginHelper.h"

void ButtonGotoScene::OnButtonClick() {
  MyButton::OnButtonClick();
  if (abortDailyChallenge) LevelScene::PlayDaily(false);
  AmplitudePluginHelper::lastFeatureAccessPoint = accessPoint;
  App::Title().LoadScene(sceneIndex, false);
}

void ButtonGotoScene::Describe(Members<ButtonGotoScene>& m) {
  m.field("sceneIndex", &ButtonGotoScene::sceneIndex)
      .field("accessPoint", &ButtonGotoScene::accessPoint)
      .field("abortDailyChallenge", &ButtonGotoScene::abortDailyChallenge);
}
REGISTER(ButtonGotoScene, MyButton);
