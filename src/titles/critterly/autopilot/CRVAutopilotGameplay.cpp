#include "core/autopilot/AutopilotManager.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "titles/critterly/autopilot/LetterFinger.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "titles/critterly/lessons/CritterlyFTUXDemoWindow.h"
#include "titles/critterly/play/WordPicker.h"

namespace Critterly {
// Plays Critterly's levels carefully, does as the hand says in a lesson, and shuffles when it sees no word.
class CRVAutopilotGameplay : public AutopilotGameplay {
 public:
  bool IsExecutable() override {
    const CRVGameUIController* board = CRVGameUIController::Instance();
    if (!board || !board->IsPlaying() || board->IsBusy()) return false;
    const auto free = board->Run().FreeTiles();
    return !free.empty() && Eyes::TapPoint(board->TileAtPlace(free.front())->object);
  }

  void RunAction() override {
    const CRVGameUIController& board = *CRVGameUIController::Instance();
    if (const SceneObject* wanted = CritterlyFTUXDemoWindow::Wanted()) return Touch(wanted);
    if (auto tiles = player.Choose(board.Run()))
      LetterFinger::Spell(*tiles);
    else
      Touch(board.ShuffleButton());
  }

  void OnSceneLoaded(SceneType) override {
    for (const char* name : {"MenuButton", "2Menu", "CoinsAndStore", "HomeButton", "HowToPlayButton", "FreeCoinsButton",
                             "AgainButton", "ShuffleButton", "ColumnButton", "HintButton", "Progress", "SkipButton",
                             "ShelterButton", "JournalButton", "Tile"})
      object->Get<AutopilotManager>()->AddIgnore(name, false);
  }

 private:
  static void Touch(const SceneObject* wanted) {
    if (auto point = Eyes::TapPoint(wanted)) Hands::Tap(*point);
  }

  WordPicker player{WordPicker::careful};
};
REGISTER(CRVAutopilotGameplay, AutopilotGameplay);
}  // namespace Critterly
