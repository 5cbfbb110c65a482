#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/buttons/MyButton.h"

// Leads to a scene.
class ButtonGotoScene : public MyButton {
 public:
  void OnButtonClick() override {
    MyButton::OnButtonClick();
    if (abortDailyChallenge) WGDailyChallengeManager::SetPlayingChallenge(false);
    AmplitudePluginHelper::lastFeatureAccessPoint = accessPoint;
    App::Title().LoadScene(sceneIndex, false);
  }

  static void Describe(Members<ButtonGotoScene>& m) {
    m.field("sceneIndex", &ButtonGotoScene::sceneIndex)
        .field("accessPoint", &ButtonGotoScene::accessPoint)
        .field("abortDailyChallenge", &ButtonGotoScene::abortDailyChallenge);
  }

 private:
  SceneType sceneIndex = SceneType::Bootstrap;
  std::string accessPoint = "game_lobby_play_button";
  bool abortDailyChallenge = false;
};
REGISTER(ButtonGotoScene, MyButton);
