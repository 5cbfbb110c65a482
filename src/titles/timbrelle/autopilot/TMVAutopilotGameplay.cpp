#include "core/autopilot/AutopilotManager.h"
#include "engine/input/Eyes.h"
#include "titles/timbrelle/autopilot/PieceFinger.h"
#include "titles/timbrelle/board/BlockPlayer.h"
#include "titles/timbrelle/lessons/KBXFTUXDemoWindow.h"
#include "titles/timbrelle/play/BlockShapeSpawner.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "titles/timbrelle/screens/KBXGameplayUIController.h"

namespace Cubrix {
// Plays Timbrelle's levels. It does what a lesson asks for, throws away what fits nowhere, and leaves zen alone: a game
// there has no end that counts.
class TMVAutopilotGameplay : public AutopilotGameplay {
 public:
  bool IsExecutable() override {
    GamePlay* play = GamePlay::Instance();
    if (!play || !play->HasLevel() || play->IsOver() || !KBXGameplayUIController::Instance()) return false;
    return Helper() || (Touchable() && (play->Game().AnythingFits() || play->IsFree(PowerUpType::Trash)));
  }

  void RunAction() override {
    const BlockGame& game = GamePlay::Instance()->Game();
    if (KBXFTUXDemoWindow::CurrentFtux() == FtuxId::SHAPE_ROTATE) return void(PieceFinger::Tap(*Touchable()));
    if (const KBXPowerupShapeButton* helper = Helper()) {
      const Shape& shape = *Shape::Find(helper->Type() == PowerUpType::Bomb ? Shape::bomb : Shape::fill);
      for (int cell = 0; cell < game.Board().CellCount(); cell++)
        if (game.Board().IsFree(cell)) return void(PieceFinger::Place(*helper, shape, cell));
      return;
    }
    auto choice = player.Choose(game);
    if (!choice) return void(PieceFinger::ThrowAway(*Touchable()));
    const BlockSpawnerNode& node = *BlockShapeSpawner::Instance()->Node(choice->slot);
    int taps = (choice->heading - node.GetShape()->RotationHeading() + Shape::headings) % Shape::headings;
    PieceFinger::Place(node, *Shape::Find(node.GetShape()->ShapeId(), choice->heading), choice->cell, taps);
  }

  void OnSceneLoaded(SceneType) override {
    for (const char* name : {"ZenButton", "KeepPlayingButton", "HowToPlayButton", "FreeCoinsButton", "MenuButton",
                             "2Menu", "CoinsAndStore", "Goal", "HomeButton"})
      object->Get<AutopilotManager>()->AddIgnore(name, false);
  }

 private:
  // The bomb or rainbow block that a lesson wants to see used.
  static const KBXPowerupShapeButton* Helper() {
    for (PowerUpType type : {PowerUpType::Bomb, PowerUpType::Fill})
      if (KBXFTUXDemoWindow::Teaches(type)) return KBXGameplayUIController::Instance()->Helper(type);
    return nullptr;
  }
  static const BlockSpawnerNode* Touchable() {
    for (int slot = 0; slot < static_cast<int>(Level::offered); slot++)
      if (const BlockSpawnerNode* node = BlockShapeSpawner::Instance()->Node(slot);
          node->ContainsShape() && Eyes::TapPoint(node->object))
        return node;
    return nullptr;
  }

  BlockPlayer player{{}};
};
REGISTER(TMVAutopilotGameplay, AutopilotGameplay);
}  // namespace Cubrix
