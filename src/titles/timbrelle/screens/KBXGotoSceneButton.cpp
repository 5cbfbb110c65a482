#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "menus/ButtonGotoScene.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/GameProgressManager.h"
#include "ui/Localization.h"

namespace Cubrix {
// The lobby's ways into a level, for whoever has a life, and into zen.
class KBXGotoSceneButton : public ButtonGotoScene {
 public:
  static void Describe(Members<KBXGotoSceneButton>& m) {
    m.field("buttonLabel", &KBXGotoSceneButton::buttonLabel).handler("OnLevelUp", &KBXGotoSceneButton::ShowLevel);
  }

 private:
  void Start() override {
    ButtonGotoScene::Start();
    if (sceneIndex == SceneType::GameMode02)
      return object->SetActive(Strings::Lower(App::Player().playerBucket) == "b");
    NotificationCenter::AddObserver(this, "OnLevelUp");
    ShowLevel();
  }

  void ShowLevel() {
    int level = App::Title().PlayerLevel();
    buttonLabel->text = level < 2 && !GameProgressManager::HasSavedGame(GameMode::Challenge)
                            ? Localization::Localize("challenge_upper", "CHALLENGE")
                            : FormatText(Localization::Localize("level_number", "Level {0}"), level);
  }

  void OnButtonClick() override {
    CubrixPlayer& player = CubrixPlayer::Instance();
    player.RefreshPlayerLives();
    if (sceneIndex != SceneType::Game || player.LivesBalance() > 0) return ButtonGotoScene::OnButtonClick();
    App::Title().ShowPaneMonolith("OutOfLivesPopup", false);
  }

  Ref<Text> buttonLabel;
};
REGISTER(KBXGotoSceneButton, ButtonGotoScene);
}  // namespace Cubrix
