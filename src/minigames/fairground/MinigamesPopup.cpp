#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/scenes/Bootstrapper.h"
#include "core/titles/GameBehavior.h"
#include "engine/storage/Store.h"
#include "minigames/fairground/MinigameButton.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/lists/Repeated.h"
#include "ui/windows/WGWindow.h"

namespace {
// Who has played there before, or has come for it by a link, finds the stall whatever the level.
bool IsOpen(const MiniGame& game) {
  return game.enabled && (App::Player().level >= game.UnlockLevel() ||
                          Bootstrapper::deeplinkedWhichMinigame == game.deeplinkIndex || Store::Has(game.id));
}
}  // namespace

// The fair by night, with a stall for each minigame that has opened.
class MinigamesPopup : public WGWindow {
 public:
  static void Describe(Members<MinigamesPopup>& m) { m.field("myButtons", &MinigamesPopup::myButtons); }

 private:
  void Created() override {
    WGWindow::Created();
    std::vector<MiniGame> open;
    std::ranges::copy_if(App::Configuration().minigamesConfig.minigames, std::back_inserter(open), IsOpen);
    count = open.size();
    myButtons.Show(count);
    for (size_t i = 0; i < count; i++) {
      myButtons[i].Setup(open[i]);
      myButtons[i].loadingChanged.Add(this, &MinigamesPopup::ToggleLoading);
    }
  }

  void ToggleLoading(bool loading) {
    for (size_t i = 0; i < count; i++) myButtons[i].ToggleInteractable(!loading);
  }

  Repeated<MinigameButton> myButtons;
  size_t count = 0;
};
REGISTER(MinigamesPopup, WGWindow);

// The way to the fair, there as soon as its first stall has opened.
class MinigameMainMenuButton : public Component {
  void Start() override {
    const auto& games = App::Configuration().minigamesConfig.minigames;
    bool isOpen = Bootstrapper::deeplinkedWhichMinigame >= 0 || std::ranges::any_of(games, [](const MiniGame& game) {
                    return game.enabled && App::Player().level >= game.UnlockLevel();
                  });
    object->SetActive(isOpen);
  }
};
REGISTER(MinigameMainMenuButton, Component);

static const PopupAction fair(WGConnectionlessType::MINIGAMES, [] {
  AmplitudePluginHelper::lastFeatureAccessPoint = "mg_lobby_mg_button";
  App::Title().ShowPaneMonolith("MinigamesPopup", false);
});
