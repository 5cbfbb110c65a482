#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/backkey/DeviceKeypressManager.h"

// What the back key does in a scene where nothing is open: from a level to the lobby, from there out of the game.
class BackButtonSceneController : public Component {
 public:
  void GoBack() {
    // Added again first, so that the key still works after a press that was ignored, such as one during a fade.
    DeviceKeypressManager::AddBackAction({this, &BackButtonSceneController::GoBack});
    if (!DeviceKeypressManager::IsSceneAtRest()) return;
    MetaGameBehavior& title = App::Title();
    SceneType scene = title.GetActiveSceneType();
    if (scene == SceneType::Lobby) App::Quit();
    if (scene == SceneType::Game) title.LoadScene(SceneType::Lobby, false);
  }

 private:
  void Enabled() override { DeviceKeypressManager::AddBackAction({this, &BackButtonSceneController::GoBack}); }
  void Disabled() override { DeviceKeypressManager::RemoveBackAction({this, &BackButtonSceneController::GoBack}); }
};
REGISTER(BackButtonSceneController, Component);
