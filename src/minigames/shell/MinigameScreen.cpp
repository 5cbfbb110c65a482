#include "minigames/shell/MinigameScreen.h"

#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigamesUIController.h"
#include "minigames/shell/MinigamesUtils.h"
#include "minigames/shell/MinigamesWindowManager.h"
#include "player/Player.h"
#include "ui/backkey/DeviceKeypressManager.h"

MinigameScreen* MinigameScreen::Instance() { return Objects::First<MinigameScreen>(); }

int MinigameScreen::Level() const { return MinigameManager::Instance()->currentPlayerLevel; }

void MinigameScreen::Start() {
  MinigameManager& manager = *MinigameManager::Instance();
  manager.OnRestartMinigame.Add({this, [this] { Want(Step::Begin); }});
  manager.OnContinueMinigame.Add({this, [this] { Want(Step::Resume); }});
  manager.OnCheckpointRankUpContinue.Add({this, [this] { Want(Step::Next); }});
  manager.OnPauseClicked.Add({this, &MinigameScreen::Pause});
  manager.OnInjectTracking.Add(Callback<Json&>(this, [this](Json& session) { Report(session); }));
  manager.TogglePopupWindow.Add(this, &MinigameScreen::Hide);
  manager.OnKnobsApplied.Add(this, &MinigameScreen::ShowState);
  DeviceKeypressManager::AddBackAction({this, &MinigameScreen::OnBack});
  ShowState();
  MinigameAudioController::StartMusic();
}

void MinigameScreen::OnBack() {
  DeviceKeypressManager::AddBackAction({this, &MinigameScreen::OnBack});
  MinigameManager::Instance()->HandlePauseClicked();
}

void MinigameScreen::Pause() {
  if (covered) return;
  MinigamesUIController::ShowPause();
  if (puzzle) puzzle->alpha = 0;
}

void MinigameScreen::ShowState() {
  header->UpdateUI();
  if (hintCostText) hintCostText->text = MinigamesUtils::Write(MinigameManager::Instance()->hintCost);
}

void MinigameScreen::Hide(bool hidden) { play->alpha = hidden ? 0 : 1; }

// Whatever covers the game is a window of its family, the store included.
void MinigameScreen::LateUpdate() {
  bool covers = MinigamesWindowManager::Instance()->HasQueuedWindows();
  if (covers != std::exchange(covered, covers)) Halt(covers);
  if (covered) return;
  if (puzzle) puzzle->alpha = 1;
  played += Time::delta;
  if (step == Step::None) return;
  StopRoutines();  // the last verdict's among them
  switch (std::exchange(step, Step::None)) {
    case Step::Begin:
      Begin(Level());
      break;
    case Step::Next:
      Next(Level());
      break;
    default:
      Resume();
  }
  ShowState();
}

Until MinigameScreen::Played(float seconds) const {
  return {[this, end = played + seconds] { return played >= end; }};
}

bool MinigameScreen::Solved(float cheer) {
  MinigameProgress::Reached reached = MinigameManager::Instance()->Advance();
  Conclude(reached, cheer);
  return reached != MinigameProgress::Reached::Nothing;
}

Routine MinigameScreen::Conclude(MinigameProgress::Reached reached, float cheer) {
  if (cheer > 0) co_await Played(cheer);
  solved++;
  MinigameManager::Instance()->ShowReached(reached);
  header->LightLamp();
  if (reached == MinigameProgress::Reached::Nothing) Want(Step::Next);
}

void MinigameScreen::Failed() { MinigameManager::Instance()->HandleLevelFailed(); }

bool MinigameScreen::BuyHint(TrackerPurchasePoints ifShort) {
  MinigameManager& manager = *MinigameManager::Instance();
  if (CurrencyController::GetBalance() < manager.hintCost) {
    MinigamesUIController::ShowStore(ifShort);
    return false;
  }
  App::Player().Properties().mgHintsCount++;
  CurrencyController::DebitBalance(manager.hintCost, FormatText("MG {0} HINT", manager.CurrentMinigameName()));
  MinigameAudioController::PlayButtonSound();
  return true;
}

void MinigameScreen::AnotherTry::Describe(Members<AnotherTry>& m) {
  m.field("picture", &AnotherTry::picture)
      .field("count", &AnotherTry::count)
      .field("isLives", &AnotherTry::isLives)
      .field("ifShort", &AnotherTry::ifShort);
}

void MinigameScreen::Describe(Members<MinigameScreen>& m) {
  m.field("header", &MinigameScreen::header)
      .field("play", &MinigameScreen::play)
      .field("puzzle", &MinigameScreen::puzzle)
      .field("anotherTry", &MinigameScreen::anotherTry)
      .field("hintCostText", &MinigameScreen::hintCostText);
}
REGISTER(MinigameScreen, Component);
