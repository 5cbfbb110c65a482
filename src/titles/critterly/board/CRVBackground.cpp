#include "engine/motion/Fades.h"
#include "titles/critterly/board/CRVGameUIController.h"

namespace Critterly {
// Evening comes over a level once no more pets are on their way. Where all are there from the start it stays day.
class CRVBackground : public Component {
  void Start() override {
    CRVGameUIController* board = CRVGameUIController::Instance();
    board->onTileRefillStateChanged.Add(this, &CRVBackground::OnTileRefillStateChanged);
    const CRVLevelRun& run = board->Run();
    object->Get<CanvasGroup>()->alpha = run.currentLeveldata.petsExtra > 0 && !run.IsTileRefillActive() ? 1 : 0;
  }

  void OnTileRefillStateChanged(bool isRefillable) { FadeTo(object->Get<CanvasGroup>(), isRefillable ? 0 : 1, 2); }
};
REGISTER(CRVBackground, Component);
}  // namespace Critterly
