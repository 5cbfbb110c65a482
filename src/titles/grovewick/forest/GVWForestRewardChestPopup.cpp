#include "titles/grovewick/forest/GVWForestRewardChestPopup.h"

#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "titles/grovewick/forest/GVWForestManager.h"
#include "titles/grovewick/forest/GVWNewRewardsPopup.h"

namespace Grovewick {
void GVWForestRewardChestPopup::Created() {
  WGWindow::Created();
  const ForestChest& chest = GVWForestManager::GetCurrentChestData();
  coins->text = std::to_string(chest.coins);
  acorns->text = std::to_string(chest.acorns);
  newRewards->text = std::to_string(chest.newRewardTypes.size());
  collectButton->clicked.Add(this, &GVWForestRewardChestPopup::Collect);
}

void GVWForestRewardChestPopup::Collect() {
  collectButton->interactable = false;
  const Decimal coinsBefore = CurrencyController::GetBalance(), acornsBefore = App::Player().Stars();
  if (!GVWForestManager::CollectForestChest()) return CloseWindow();  // collected meanwhile
  coinsAnimControl->Play(coinsBefore, CurrencyController::GetBalance());
  acornsAnimControl->Play(acornsBefore, App::Player().Stars());
  onCollected();
  CallLater("ShowNewRewards", 2, Clock::Unscaled);
}

void GVWForestRewardChestPopup::ShowNewRewards() {
  if (auto* window = App::Title().ShowPaneMonolith<GVWNewRewardsPopup>(true))
    window->Show(GVWForestManager::GetCurrentChestData().newRewardTypes);
  CloseWindow();
}

void GVWForestRewardChestPopup::Describe(Members<GVWForestRewardChestPopup>& m) {
  using C = GVWForestRewardChestPopup;
  m.field("coins", &C::coins)
      .field("acorns", &C::acorns)
      .field("newRewards", &C::newRewards)
      .field("collectButton", &C::collectButton)
      .field("coinsAnimControl", &C::coinsAnimControl)
      .field("acornsAnimControl", &C::acornsAnimControl)
      .handler("ShowNewRewards", &C::ShowNewRewards);
}
REGISTER(GVWForestRewardChestPopup, WGWindow);
}  // namespace Grovewick
