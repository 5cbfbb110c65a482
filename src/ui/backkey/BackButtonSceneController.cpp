#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "ui/backkey/DeviceKeypressManager.h"

// What the back key does in a scene where nothing is open: from a level to the lobby, from there out of the game. Other
// scenes name the button that it presses for the player.
class BackButtonSceneController : public Component {
 public:
  static void Describe(Members<BackButtonSceneController>& m) { m.field("wayOut", &BackButtonSceneController::wayOut); }

  void GoBack() {
    // Added again first, so that the key still works after a press that was ignored, such as one during a fade.
    DeviceKeypressManager::AddBackAction({this, &BackButtonSceneController::GoBack});
    if (!DeviceKeypressManager::IsSceneAtRest()) return;
    MetaGameBehavior& title = App::Title();
    SceneType scene = title.GetActiveSceneType();
    if (scene == SceneType::Lobby) App::Quit();
    if (scene == SceneType::Game) title.LoadScene(SceneType::Lobby, false);
    if (wayOut) wayOut->Click();
  }

 private:
  void Enabled() override { DeviceKeypressManager::AddBackAction({this, &BackButtonSceneController::GoBack}); }
  void Disabled() override { DeviceKeypressManager::RemoveBackAction({this, &BackButtonSceneController::GoBack}); }

  Ref<Button> wayOut;
};
REGISTER(BackButtonSceneController, Component);
