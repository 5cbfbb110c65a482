#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/controls/RecyclingList.h"
#include "engine/interface/Text.h"
#include "engine/motion/Sequence.h"
#include "packs/CategoryCompletionReward.h"
#include "packs/CategoryPackButton.h"

// The shelf of all packs, and the glass that fills with each one completed until it is worth a prize.
class CategoryPacksScreenMain : public MonoSingleton<CategoryPacksScreenMain> {
 public:
  static void ShowMainScreen();

  // Owned packs come first, the fullest before the others; then new ones, then the rest, each with its seasonal ones
  // ahead. Completed packs are gone, but for one that has not been counted yet.
  static std::vector<const CategoryPackInfo*> SortPacks();
  const std::vector<const CategoryPackInfo*>& SortedPackData() const { return sortedPackData; }

  static void Describe(Members<CategoryPacksScreenMain>& m);

 private:
  void Start() override;
  void CloseWindow();
  void ShowMeter(int current, int target);
  void SetLevel(float share);
  Routine ResolveQueuedActions();
  CategoryPackButton* GetPackButtonFromId(int packId) const;
  void DoPackCompleteAnimation(CategoryPackButton& pack, int targetBefore, const CategoryCompletionReward* won);
  void FinishPackComplete(const CategoryCompletionReward* won, int cleared);

  Ref<RecyclingList> shelves;
  Ref<Text> subtitle, completionMeterLabel;
  Ref<SceneObject> completionMeter, completionMeterFill, completionMeterReward;
  float fullHeight = 0, level = 0;  // of what fills the glass
  std::vector<const CategoryPackInfo*> sortedPackData;
};
