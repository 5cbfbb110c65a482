/*
 * Keeps what has to last from the call that opens the store until it closes: the block to scroll
 * to and the callback of whoever waits.
 */
#include "economy/store/GameStoreManager.h"

#include "ui/pages/PageScene.h"

void GameStoreManager::ShowStore(std::optional<StoreBlock> focus, Callback<bool> onClose) {
  if (focus) storeCategoryFocus = focus;
  // The new callback is stored before the old one hears false, so the old one cannot wipe it out.
  std::exchange(currentStoreCloseCallback, onClose)(false);
  PageScene::Open(SceneType::Store);
}

void GameStoreManager::HandleStoreClose(bool purchased) {
  storeCategoryFocus.reset();
  if (auto* windows = GameStoreWindowManager::Instance()) windows->canShowWindows = false;
  // Emptied before the call, so a callback that opens the store again keeps the new one it leaves
  // here.
  std::exchange(currentStoreCloseCallback, {})(purchased);
}

bool GameStoreManager::IsOpen() {
  auto* windows = GameStoreWindowManager::Instance();
  return windows && windows->canShowWindows;
}

REGISTER(WGStoreWindow, MRFWindow);
REGISTER(GameStoreWindowManager, WindowQueue);
