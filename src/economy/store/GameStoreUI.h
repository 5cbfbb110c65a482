#pragma once

#include "core/singletons/MonoSingleton.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "economy/store/GameStoreCategory.h"
#include "economy/store/IStoreUI.h"
#include "economy/store/StoreEntry.h"
#include "engine/controls/ScrollView.h"
#include "ui/windows/WGMessagePopup.h"

// The store: blocks of whatever is on offer. It sells one thing at a time and lets the goods fly to their counters.
class GameStoreUI : public MonoSingleton<GameStoreUI>, public IStoreUI {
 public:
  void RefreshPackItemDisplays() override;
  void PurchaseItemModel(const PurchaseModel& pack, SceneObject* from) override;
  void ShowConnectionRequired() override;
  void DisplayPurchaseSuccess(const PurchaseModel& purchase);  // which the player has got by now
  void DisplayPurchaseFail(Message message);
  void ScrollToCategory(StoreBlock block);
  void Close();
  bool didPurchase = false;  // whoever sells something here in another way says so
  static inline Action onRewardAnimationsComplete;  // once, after the next purchase

  static void Describe(Members<GameStoreUI>& m);

 private:
  void Start() override;
  void Destroyed() override;
  void CreatePackItems();
  void MakeItem(const StoreEntry& entry, const SceneObject& item, size_t pack);
  GameStoreCategory& GetOrCreateCategory(StoreBlock block);
  void SetCanPurchase(bool can);
  Routine StopWaiting();
  void HandleBackButton();
  void OnAnimFinished();
  void OnPurchaseNoAdsPackSuccess();

  struct Item {
    const StoreEntry* entry;
    size_t pack;  // its place among those of the entry
    Ref<StoreItem> item;
  };
  std::vector<Item> items;
  std::map<StoreBlock, Ref<GameStoreCategory>> storeCategories;

  Ref<Button> buttonBack;
  Ref<ScrollView> body;
  Ref<SceneObject> goods;  // where something was bought last; it flies from there
  Ref<GridCoinCollectAnimationInstantiator> coinsAnimControl;
  std::map<std::string, Ref<CurrencyCollectAnimationInstantiator>>
      animControls;  // of the other rewards, by their names
  bool canPurchase = true;
};
