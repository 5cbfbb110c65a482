#include "core/MetricSystem.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "engine/interface/Text.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"
#include "ui/buttons/MyButton.h"

// The lobby's way into the next level.
class ButtonPlayGame : public MyButton {
 public:
  void OnButtonClick() override {
    MyButton::OnButtonClick();
    WGDailyChallengeManager::SetPlayingChallenge(false);
    AmplitudePluginHelper::lastFeatureAccessPoint = "game_lobby_play_button";
    App::Title().LoadScene(SceneType::Game, false);
  }

  void ShowLevel() {
    if (buttonLabel) buttonLabel->text = Label(App::Title().PlayerLevel());
  }

  static void Describe(Members<ButtonPlayGame>& m) {
    m.field("buttonLabel", &ButtonPlayGame::buttonLabel)
        .handler("OnLocalize", &ButtonPlayGame::ShowLevel)
        .handler("OnServerSync", &ButtonPlayGame::ShowLevel);  // another device may have brought the player further
  }

 private:
  void Start() override {
    MyButton::Start();
    NotificationCenter::AddObserver(this, "OnLocalize");
    NotificationCenter::AddObserver(this, "OnServerSync");
    ShowLevel();
  }

  static std::string Label(int level) {
    if (level == 1) return Localization::Localize("play_upper", "PLAY");
    return Localization::Localize("level_upper", "LEVEL") + " " +
           MetricSystem::Abbreviate(
               level, {.maxSigFigs = 2, .round = false, .maxValueWithoutAbbr = 10000, .useRichText = false});
  }

  Ref<Text> buttonLabel;
};
REGISTER(ButtonPlayGame, MyButton);
