/*
 * Makes objects from templates found by class name and hands them to the point that is registered
 * for a location. Points add and remove themselves, and placementPoints holds one at most for each
 * location. A missing template or point is logged and gives null, so callers have to check the
 * result.
 */
#include "ui/tooltips/PaneDynamicPlacementManager.h"

#include "engine/values/EnumNames.h"

Component* PaneDynamicPlacementManager::PlaceGameObject(const std::string& className,
                                                        DynamicPlacementLocation location) {
  Component* made = prefabsFromFolder ? prefabsFromFolder->LoadStrictlyTypeNamedPrefab(className) : nullptr;
  if (!made) {
    Log::Error("Prefab " + className + " not found!");
    return nullptr;
  }
  // The caller has to place the object and switch it on, as DynamicToolTip::ShowToolTip does.
  if (location == DynamicPlacementLocation::None) {
    made->object->SetParent(nullptr);
    return made;
  }
  DynamicPlacementPoint* point = placementPoints[location].get();
  if (!point) {
    Log::Error("No placement point found/set at " + std::string(EnumNames::Of(location)) + " Destroying prefab");
    // The object exists by now and would otherwise be left over without a place or an owner.
    made->object->Destroy();
    return nullptr;
  }
  point->PlaceObject(made->object);
  return made;
}

void PaneDynamicPlacementManager::TryToAddPlacementPoint(DynamicPlacementPoint* point,
                                                         DynamicPlacementLocation location) {
  Ref<DynamicPlacementPoint>& present = placementPoints[location];
  // The first point keeps the location. The refused one is not remembered, so it does not move up
  // when the first one goes.
  if (present) return Log::Error("Duplicate placement points with position of " + std::string(EnumNames::Of(location)));
  present = point;
}

// A refused point must not remove the registered one.
void PaneDynamicPlacementManager::RemovePlacementPoint(DynamicPlacementPoint* point,
                                                       DynamicPlacementLocation location) {
  Ref<DynamicPlacementPoint>& present = placementPoints[location];
  if (present == point) present = nullptr;
}

void PaneDynamicPlacementManager::Describe(Members<PaneDynamicPlacementManager>& m) {
  m.field("prefabsFromFolder", &PaneDynamicPlacementManager::prefabsFromFolder);
}
REGISTER(PaneDynamicPlacementManager, Component);
