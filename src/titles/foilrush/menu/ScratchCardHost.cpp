#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/objects/Templates.h"
#include "titles/foilrush/menu/UIScreenMain_ScratchCard.h"
#include "titles/foilrush/play/ScratcherGameController.h"

// Stands in both of the title's scenes. The first one brings the tree that outlives them: the choice of a card, and the
// table on which one is played.
class ScratchCardHost : public Component {
 public:
  static void Describe(Members<ScratchCardHost>& m) { m.field("atTable", &ScratchCardHost::atTable); }

 private:
  void Start() override {
    screen = Objects::First<UIScreenMain_ScratchCard>();
    if (!screen) {
      screen = Templates::Load("ui/Table")->Instantiate()->Get<UIScreenMain_ScratchCard>();
      App::Title().SetPlayerLevel(16);  // there are no levels, and what waits for one need not
      screen->Initialize();
    }
    if (!atTable) return screen->OnShowing();
    // Whoever comes here without a card, as by a link, goes on to the choice.
    if (ScratcherGameController::Instance()->CurrentMode()) return screen->ShowTable();
    App::Title().LoadScene(SceneType::Lobby, true);  // the cover may still be busy with this scene
  }
  void Destroyed() override {
    if (screen) screen->Hide();
  }

  bool atTable = false;
  Ref<UIScreenMain_ScratchCard> screen;
};
REGISTER(ScratchCardHost, Component);
