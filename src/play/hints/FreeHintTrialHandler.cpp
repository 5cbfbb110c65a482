#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintFeatureHandler.h"
#include "play/hints/WGHintButton.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

// Below a certain level hints are free. The hint button says so at the beginning and shortly before the end.
class FreeHintTrialHandler : public HintFeatureHandler {
 public:
  bool FreeHintEligable() override {
    int end = App::GetGameEcon().freeHintFinalLevel;
    return !LevelScene::isDaily && end >= 0 && App::Player().level < end;
  }
  bool HasFreeHintsRemaining() override { return true; }

  void OnMyFreeHintUsed() override {
    if (MainController* level = MainController::Instance()) level->Count(&LevelCounters::trialHintsUsed);
  }

  void DoButtonStartBehavior(WGHintButton& button) override {
    const GameEcon& econ = App::GetGameEcon();
    int level = App::Player().level;
    StopRoutines();
    if (level == econ.freeHintInitialTooltip)
      Announce(&button, Localization::Localize("free_hints_until_level_x", "Hints are free until Level {0}"));
    else if (level == econ.freeHintEndingTooltip)
      Announce(&button,
               Localization::Localize("free_hints_trial_ends_at_level_x", "Free Hints Trial ends at Level {0}"));
  }

 private:
  // The windows that greet the player come a moment after the words, and before this.
  Routine Announce(Ref<WGHintButton> button, std::string message) {
    constexpr float moment = 0.5f;
    co_await Until{[] { return !WordRegion::Instance() || WordRegion::Instance()->IsReady(); }};
    co_await Seconds{moment};
    co_await Until{[] { return !WGWindowManager::Instance() || !WGWindowManager::Instance()->HasQueuedWindows(); }};
    if (button) button->SetPopup(FormatText(message, App::GetGameEcon().freeHintFinalLevel), false);
  }
};
REGISTER(FreeHintTrialHandler, HintFeatureHandler);
