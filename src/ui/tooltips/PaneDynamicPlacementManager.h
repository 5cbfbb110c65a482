#pragma once

#include <map>

#include "core/resources/PrefabsFromFolder.h"
#include "core/singletons/MonoSingleton.h"
#include "ui/tooltips/DynamicPlacementPoint.h"

// Makes small things such as tooltips on demand and puts them at a place of the present screen.
class PaneDynamicPlacementManager : public MonoSingleton<PaneDynamicPlacementManager> {
 public:
  // From the template that is called like T. Without a location it lies outside of everything, still switched off.
  template <class T>
  T* PlaceGameObject(DynamicPlacementLocation location = DynamicPlacementLocation::None) {
    return dynamic_cast<T*>(PlaceGameObject(ClassDetail::Of<T>().name, location));
  }
  Component* PlaceGameObject(const std::string& className, DynamicPlacementLocation location);

  // One point for each location.
  void TryToAddPlacementPoint(DynamicPlacementPoint* point, DynamicPlacementLocation location);
  void RemovePlacementPoint(DynamicPlacementPoint* point, DynamicPlacementLocation location);

  static void Describe(Members<PaneDynamicPlacementManager>& m);

 private:
  Ref<PrefabsFromFolder> prefabsFromFolder;
  std::map<DynamicPlacementLocation, Ref<DynamicPlacementPoint>> placementPoints;
};
