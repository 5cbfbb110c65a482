/*
 * Offers a free letter to a player who stays on a level for long. The start of a level fills the
 * stored count of free hints and starts OfferLater, which counts seconds up to a limit; Offer then
 * raises freeHintAvailableNow and has the hint button show it. A free hint that is used lowers the
 * count and starts the wait again. The end of the level or a change of scene stops the routine and
 * takes the offer back.
 */
#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/log/Log.h"
#include "engine/storage/Stored.h"
#include "engine/values/Format.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintFeatureManager.h"
#include "player/Player.h"
#include "tracking/TrackerManager.h"
#include "ui/Localization.h"

namespace {
// How many are left, and for which level.
constexpr Stored<int, EncryptedStore> freeHintsRemaining{"srHntRm"};
// Begins at -1, so that the first level played does not pass for one whose hints were already
// handed out.
constexpr Stored<int, EncryptedStore> countedLevel{"lastSrLevel", -1};

// In seconds; 0 where nobody knows how long the level takes.
float TimeToWaitBetweenHints() {
  WordRegion* board = WordRegion::Instance();
  if (!board || !board->GetLevel()) return 0;
  // With a constant of 0.2, an average time of 60 and 10 lines, the wait is 120 seconds.
  return App::GetGameEcon().spHintConstant * board->GetLevel()->avgCompletionTime * float(board->GetLines().size());
}
}  // namespace

// Whoever takes much longer for a level than others is offered a letter for nothing.
class StrugglingPlayerFreeHintHandler : public HintFeatureHandler {
 public:
  bool FreeHintEligable() override {
    const GameEcon& econ = App::GetGameEcon();
    int level = App::Player().level;
    return !LevelScene::isDaily && level >= econ.spHintStartLevel && level <= econ.spHintEndLevel;
  }
  bool HasFreeHintsRemaining() override { return freeHintAvailableNow && freeHintsRemaining > 0; }

  // An unused offer does not last until the next level.
  void OnSceneChanged() override { Withdraw(); }
  void OnLevelComplete() override { Withdraw(); }

  void OnLevelStarted() override {
    if (!FreeHintEligable()) return;
    // Filled once for each new level number: starting the same level again keeps what is left,
    // even after a restart of the app, as both values are stored.
    if (int level = App::Player().level; countedLevel != level) {
      freeHintsRemaining = App::GetGameEcon().spHintsPerLevel;
      countedLevel = level;
    }
    WaitForTrouble();
  }

  void OnHintUsed(bool free) override {
    // Puts the running wait back to its beginning. An offer that already stands is not affected.
    if (!free) timeWaited = 0;
  }

  void OnMyFreeHintUsed() override {
    freeHintsRemaining = freeHintsRemaining - 1;
    PlayerProperties& properties = App::Player().Properties();
    properties.lifetimeStruggleHints++;
    properties.Save();
    if (MainController* level = MainController::Instance()) level->Count(&LevelCounters::struggleHintsUsed);
    App::Tracker().Track("struggle_hint_used", {});
    // The offer is taken back before ShowOffer, so that this handler already answers no when the
    // button is brought up to date.
    Withdraw();
    ShowOffer();
    WaitForTrouble();
  }

 private:
  void Withdraw() {
    StopRoutines();
    freeHintAvailableNow = false;
  }

  void WaitForTrouble() {
    StopRoutines();
    // The time is 0 without a board or level. Without this check the loop in OfferLater would end
    // at once and the offer would come immediately.
    if (freeHintsRemaining > 0 && TimeToWaitBetweenHints() > 0) OfferLater();
  }

  // The time in which the player chooses a cell for a hint does not count.
  Routine OfferLater() {
    if (CompanyDevices::Instance().CompanyDevice())
      Log::Info(FormatText("with {0} lines, {1} second constant, and {2} current avg completion time, we wait {3}",
                           WordRegion::Instance()->GetLines().size(), App::GetGameEcon().spHintConstant,
                           WordRegion::Instance()->GetLevel()->avgCompletionTime, TimeToWaitBetweenHints()));
    // The limit is worked out anew on each pass. If the board goes away meanwhile it becomes 0 and
    // the loop ends early, so Offer has to look whether there is still a button.
    for (timeWaited = 0; float(timeWaited) < TimeToWaitBetweenHints();) {
      if (!App::Gameplay().IsPickerHintActivated()) timeWaited++;
      co_await Seconds{1};
    }
    Offer();
  }

  void Offer() {
    WGHintButton* button = HintFeatureManager::HintButton();
    if (!button) return;  // the level was left
    if (MainController* level = MainController::Instance()) level->Note(&LevelCounters::struggleHintProvided);
    // Raised before ShowOffer, because HasFreeHintsRemaining answers no without it, whatever the
    // count says.
    freeHintAvailableNow = true;
    ShowOffer();
    button->SetPopup(Localization::Localize("try_a_free_hint", "Try a FREE Hint!"), true);
  }

  void ShowOffer() {
    HintFeatureManager::Instance()->UpdateFreeHintEligable();
    if (WGHintButton* button = HintFeatureManager::HintButton()) button->CheckFreeHinting();
  }

  bool freeHintAvailableNow = false;
  int timeWaited = 0;
};
REGISTER(StrugglingPlayerFreeHintHandler, HintFeatureHandler);
