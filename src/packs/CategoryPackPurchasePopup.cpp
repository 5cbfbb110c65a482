/*
 * Opens the window that asks about buying a pack and carries out the answer. Show fills in name,
 * price and emblem and remembers the pack, which Unlock then buys by its id.
 */
#include "packs/CategoryPackPurchasePopup.h"

#include "core/MetricSystem.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/values/Format.h"
#include "levels/packs/CategoryPacksManager.h"

void CategoryPackPurchasePopup::Show(const CategoryPackInfo& pack) {
  auto* windows = CategoriesWindowManager::Instance();
  auto* window = windows ? windows->ShowPaneMonolith<CategoryPackPurchasePopup>() : nullptr;
  // With no window manager, or when it gives no window, nothing is opened and the caller isn't
  // told.
  if (!window) return;
  window->pack = &pack;
  window->unlockBlurbLabel->text =
      FormatText("{0}\n<color=#{1}>{2}?</color>", Localization::Localize("unlock_pack", "Unlock"),
                 MetricSystem::ColorToHex(pack.color), pack.FullTitle());
  const Decimal cost = CategoryPacksManager::GetPackUnlockCost(pack.packId);
  window->unlockCostLabel->text = cost.ToText();
  // Exactly one of the two is visible: a cost of 0 or less shows the free label in place of the
  // price.
  window->price->SetActive(cost > 0);
  window->free->SetActive(cost <= 0);
  window->emblem->picture = pack.emblem;
  window->emblemGround->color = pack.color;
}

// Without the coins for it the player is led to the store.
void CategoryPackPurchasePopup::Unlock() {
  // A window on its way out can still be tapped, and a second tap must not buy again or open the
  // store twice.
  if (IsLeaving()) return;
  if (!CategoryPacksManager::PurchasePack(pack->packId))
    WGStoreProxy::OfferCoins(TrackerPurchasePoints::Category_Unlock_OOC);
  CloseWindow();
}

void CategoryPackPurchasePopup::Describe(Members<CategoryPackPurchasePopup>& m) {
  using P = CategoryPackPurchasePopup;
  m.field("unlockBlurbLabel", &P::unlockBlurbLabel)
      .field("unlockCostLabel", &P::unlockCostLabel)
      .field("price", &P::price)
      .field("free", &P::free)
      .field("emblem", &P::emblem)
      .field("emblemGround", &P::emblemGround)
      .handler("Unlock", &P::Unlock);
}
REGISTER(CategoryPackPurchasePopup, CategoriesWindow);
