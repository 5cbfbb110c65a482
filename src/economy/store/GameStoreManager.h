#pragma once

#include <optional>

#include "economy/store/StoreEntry.h"
#include "ui/windows/MRFWindowManager.h"

// Opens and closes the store, a scene of its own above whatever is there. Windows lead to it with a WGStoreProxy.
class GameStoreManager {
 public:
  // When it closes, the callback is told whether the player has begun to buy something. While it is open already it
  // stays as it is, and whoever waited for its end until now is told that nothing was bought.
  static void ShowStore(std::optional<StoreBlock> focus, Callback<bool> onClose);
  static void HandleStoreClose(bool purchased);
  static bool IsOpen();

  static inline std::optional<StoreBlock> storeCategoryFocus;  // to which it scrolls when it opens

 private:
  static inline Callback<bool> currentStoreCloseCallback;
};

// The windows above the store.
class WGStoreWindow : public MRFWindow {};
class GameStoreWindowManager : public MRFWindowManager<GameStoreWindowManager> {
 public:
  bool canShowWindows = true;  // until the store closes: what opens then belongs below it
  bool CanShowWindows() const override { return canShowWindows; }

 private:
  std::string_view MyWindowType() const override { return "WGStoreWindow"; }
};
