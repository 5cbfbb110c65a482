#include "core/app/WordApp.h"
#include "engine/app/Application.h"
#include "engine/app/Options.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Resources.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Strings.h"

// The same picture by which the titles show each other to their players.
static std::filesystem::path Icon(const std::string& title) {
  return Disk::ProjectFolder() / "server/content/network_games" / (Strings::Lower(title) + ".png");
}

// Stands in the first scene: finds out which title this is, and makes its application object.
class AppLoader : public Component {
  void Created() override {
    std::string title = Options::current.title;
    if (title.empty()) title = Resources::Text("perGameConfigs/currentGame").value_or("");
    auto game = EnumNames::Find<WordGames::GameNames>(title);
    if (!game && !title.empty()) Log::Warning("There is no title " + title + ", so the main one starts");
    App::SetGame(game.value_or(WordGames::Quillora));

    std::string name(EnumNames::Of(App::Game()));
    Screen::Present(name, Disk::Read(Icon(name)).value_or(""));
    if (App::Game() != WordGames::Quillora) {
      Resources::SetOwnFolder("game/" + name + "/");
      Templates::Forget();
    }
    if (SceneObject* application = Templates::Load("game/" + name + "/WordApp_" + name)) {
      application->Instantiate();
      object->Destroy();
      return;
    }
    Log::Error("App.LoadNameAndConfig(): Could not load WordApp_" + name + ".prefab");
    Application::Quit(1);
  }
};
REGISTER(AppLoader, Component);
