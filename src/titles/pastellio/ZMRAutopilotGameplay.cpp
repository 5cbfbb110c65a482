#include "core/autopilot/AutopilotManager.h"
#include "core/scenes/SceneDictator.h"
#include "engine/input/Eyes.h"
#include "engine/values/Random.h"
#include "titles/pastellio/ZMRMainController.h"
#include "titles/pastellio/ZMRUIGrid.h"

// Plays Pastellio: swipes the next word as long as nothing covers the field, and presses a button now and then.
class ZMRAutopilotGameplay : public AutopilotGameplay {
  bool IsExecutable() override {
    ZMRMainController* level = ZMRMainController::Instance();
    if (!SceneDictator::IsInGameScene() || !level || level->IsLevelCompleted()) return false;
    return Random::Shared().Fraction() >= 0.3f && ZMRUIGrid::Instance() &&
           Eyes::TapPoint(ZMRUIGrid::Instance()->object);
  }

  void RunAction() override {
    ZMRMainController* level = ZMRMainController::Instance();
    if (std::vector<std::string> hidden = level->HiddenWords(); !hidden.empty()) level->Swipe(hidden.front());
  }
};
REGISTER(ZMRAutopilotGameplay, AutopilotGameplay);
