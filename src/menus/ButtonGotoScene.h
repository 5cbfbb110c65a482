#pragma once

#include "core/scenes/SceneType.h"
#include "ui/buttons/MyButton.h"

// Leads to a scene.
class ButtonGotoScene : public MyButton {
 public:
  void OnButtonClick() override;

  static void Describe(Members<ButtonGotoScene>& m);

 protected:
  SceneType sceneIndex = SceneType::Bootstrap;

 private:
  std::string accessPoint = "game_lobby_play_button";
  bool abortDailyChallenge = false;
};
