#pragma once

struct PurchaseModel;
class SceneObject;

// A screen on which packs are sold.
class IStoreUI {
 public:
  virtual ~IStoreUI() = default;
  virtual void PurchaseItemModel(const PurchaseModel& pack, SceneObject* from) = 0;  // the goods will rise from there
  virtual void ShowConnectionRequired() = 0;
  virtual void RefreshPackItemDisplays() {}  // something there has ended
};
