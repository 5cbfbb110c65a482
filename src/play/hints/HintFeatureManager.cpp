#include "play/hints/HintFeatureManager.h"

#include "core/scenes/SceneDictator.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"

WGHintButton* HintFeatureManager::HintButton() { return Instance() ? Instance()->wgHbutton.get() : nullptr; }

void HintFeatureManager::InitMonoSingleton() {
  SceneDictator::Instance()->onSceneLoaded.Add(this, &HintFeatureManager::OnSceneLoaded);
}

void HintFeatureManager::OnSceneLoaded(SceneType type) {
  if (type != SceneType::Game) return;
  Each([](HintFeatureHandler& handler) { handler.OnSceneChanged(); });
  if (WordRegion* board = WordRegion::Instance())
    board->onLevelLoadComplete.Add(this, &HintFeatureManager::OnLevelStarted);
  if (MainController* level = MainController::Instance())
    level->onLevelComplete.Add(this, &HintFeatureManager::OnLevelCompleted);
  UpdateFreeHintEligable();
}

void HintFeatureManager::OnLevelStarted() {
  Each([](HintFeatureHandler& handler) { handler.OnLevelStarted(); });
}

void HintFeatureManager::OnLevelCompleted() {
  Each([](HintFeatureHandler& handler) { handler.OnLevelComplete(); });
}

void HintFeatureManager::UpdateFreeHintEligable() {
  lastChosen = nullptr;
  Each([this](HintFeatureHandler& handler) {
    if (!lastChosen && handler.FreeHintEligable() && handler.HasFreeHintsRemaining()) lastChosen = &handler;
  });
}

void HintFeatureManager::OnHintUsed(bool wasFree) {
  HintFeatureHandler* giver = lastChosen.get();
  Each([&](HintFeatureHandler& handler) {
    if (&handler == giver)
      handler.OnMyFreeHintUsed();
    else
      handler.OnHintUsed(wasFree);
  });
  UpdateFreeHintEligable();
}

void HintFeatureManager::DoHintButtonStartBehavior(WGHintButton& button) {
  wgHbutton = &button;
  if (lastChosen) lastChosen->DoButtonStartBehavior(button);
}

REGISTER(HintFeatureHandler, Component);
REGISTER(HintFeatureManager, Component);
