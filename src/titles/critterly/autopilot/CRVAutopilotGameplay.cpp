#include "core/autopilot/AutopilotManager.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "titles/critterly/autopilot/LetterFinger.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "titles/critterly/lessons/CritterlyFTUXDemoWindow.h"
#include "titles/critterly/play/WordPicker.h"

namespace Critterly {
// Plays Critterly's levels carefully, and shuffles when it sees no word. In a lesson it does as the hand says.
class CRVAutopilotGameplay : public AutopilotGameplay {
 public:
  bool IsExecutable() override {
    const CRVGameUIController* board = CRVGameUIController::Instance();
    return board && board->IsPlaying() && !board->IsBusy() && !board->Columns().empty() &&
           Eyes::TapPoint(board->Columns().front()->object->Parent());
  }

  void RunAction() override {
    const CRVGameUIController& board = *CRVGameUIController::Instance();
    if (const SceneObject* wanted = CritterlyFTUXDemoWindow::Wanted()) {
      if (auto point = Eyes::TapPoint(wanted)) Hands::Tap(*point);
      return;
    }
    if (auto tiles = player.Choose(board.Run())) LetterFinger::Spell(*tiles);
  }

 private:
  WordPicker player{WordPicker::careful};
};
REGISTER(CRVAutopilotGameplay, AutopilotGameplay);
}  // namespace Critterly
