#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "levels/packs/CategoryPackInfo.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ExtraProgress.h"

// A pack on the shelf: how far it is, or what it costs. A tap opens it.
class CategoryPackButton : public Component {
 public:
  void Initialize(const CategoryPackInfo& pack);
  const CategoryPackInfo* Pack() const { return packData; }
  SceneObject* BadgeCompleted() const { return groupStateCompleted.get(); }

  static void Describe(Members<CategoryPackButton>& m);

 private:
  void Created() override;
  void RefreshUI();
  void OnPackPurchaseComplete(bool bought, int packId);
  void OnClicked();

  Ref<Image> spine, trim, emblem;
  Ref<SceneObject> glow, badgeNew, groupStateLocked, groupStateUnlocked, groupStateCompleted;
  Ref<Text> packTitleLabel, completionMeterLabel, unlockCostLabel;
  Ref<ExtraProgress> completionMeter;
  Ref<Countdown> timer;
  const CategoryPackInfo* packData = nullptr;
};

// A board of the shelf with its packs.
class PackShelf : public Component {
 public:
  static constexpr int places = 4;

  static void Describe(Members<PackShelf>& m);

 private:
  void ScrollCellIndex(int index);

  std::vector<Ref<CategoryPackButton>> packs;
};
