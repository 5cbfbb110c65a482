/*
 * A confirmation window for a single pack, opened and filled through the static Show.
 */
#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "levels/packs/CategoryPackInfo.h"
#include "packs/CategoriesWindowManager.h"

// Asks whether a pack shall be bought.
class CategoryPackPurchasePopup : public CategoriesWindow {
 public:
  static void Show(const CategoryPackInfo& pack);

  static void Describe(Members<CategoryPackPurchasePopup>& m);

 private:
  void Unlock();

  Ref<Text> unlockBlurbLabel, unlockCostLabel;
  Ref<SceneObject> price, free;
  Ref<Image> emblem, emblemGround;
  // Set by Show and not owned, so the pack has to outlive the window. Unlock needs it.
  const CategoryPackInfo* pack = nullptr;
};
