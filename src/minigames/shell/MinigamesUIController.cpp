#include "minigames/shell/MinigamesUIController.h"

#include "economy/store/WGStoreProxy.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigamesWindowManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGMessagePopup.h"

namespace {
// None for whoever is on the way to the lobby.
MinigamesWindowManager* Windows() {
  MinigamesWindowManager* windows = MinigamesWindowManager::Instance();
  return windows && windows->CanShowWindows() ? windows : nullptr;
}

Component* Show(std::string_view windowClass, bool next = false) {
  return Windows() ? Windows()->ShowPaneMonolith(windowClass, next) : nullptr;
}
}  // namespace

void MinigamesUIController::ShowPause() { Show("MinigamesPause_Window"); }
void MinigamesUIController::ShowCheckpoint() { Show("MinigamesCheckpoint_Window"); }
void MinigamesUIController::ShowRankup() { Show("MinigamesRankup_Window"); }
void MinigamesUIController::ShowContinue() { Show("MinigamesContinue_Window"); }
void MinigamesUIController::ShowGameOver() { Show("MinigamesGameOver_Window"); }

void MinigamesUIController::ShowLoadError(const std::string& reason) {
  if (!Windows()) return;
  std::string text = Localization::Localize("minigames_no_level", "Failed to load new level.");
  WGMessagePopup::Show({.title = Localization::Localize("error_upper", "ERROR"),
                        .text = reason.empty() ? text : text + "\n\n" + reason,
                        .answers = {{Localization::Localize("home_upper", "HOME"), [] {
                                       MinigameManager::Instance()->HandleHomeClicked();
                                       return true;
                                     }}}});
}

void MinigamesUIController::ShowStore(TrackerPurchasePoints point, Action afterwards) {
  PurchaseProxy::SetPurchasePoint(point);
  if (auto* store = dynamic_cast<WGStoreProxy*>(Show("WGStoreProxy", true))) store->onClose = std::move(afterwards);
}
