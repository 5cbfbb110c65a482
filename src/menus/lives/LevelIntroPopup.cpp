#include "menus/lives/LevelIntroPopup.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "menus/lives/PlayerWithLives.h"
#include "ui/backkey/DeviceKeypressManager.h"

void LevelIntroPopup::Setup(const MRFWindowSetting* settings) {
  WGWindow::Setup(settings);
  DeviceKeypressManager::AddBackAction({this, &LevelIntroPopup::OnCloseClicked});
}

void LevelIntroPopup::OnCloseClicked() {
  // While the level still fades in no other scene can come, and the back key would lead into the level.
  if (App::Title().IsLoadingScene())
    return DeviceKeypressManager::AddBackAction({this, &LevelIntroPopup::OnCloseClicked});
  App::Title().LoadScene(SceneType::Lobby, false);
  CloseWindow();
}

void LevelIntroPopup::OnProceedClicked() {
  PlayerWithLives& player = *PlayerWithLives::Instance();
  player.RefreshPlayerLives();
  if (player.LivesBalance() < 1) return GiveWayTo(App::Title().ShowPaneMonolith("OutOfLivesPopup", true));
  OnBegun();
  CloseWindow();
}

void LevelIntroPopup::Describe(Members<LevelIntroPopup>& m) {
  m.handler("OnCloseClicked", &LevelIntroPopup::OnCloseClicked)
      .handler("OnProceedClicked", &LevelIntroPopup::OnProceedClicked);
}
REGISTER(LevelIntroPopup, WGWindow);
