/*
 * Offers its object to the manager as the place for myLocation, from Start until it is destroyed,
 * and takes in what the manager hands over.
 */
#include "ui/tooltips/DynamicPlacementPoint.h"

#include "ui/tooltips/PaneDynamicPlacementManager.h"

void DynamicPlacementPoint::Start() {
  if (auto* manager = PaneDynamicPlacementManager::Instance()) manager->TryToAddPlacementPoint(this, myLocation);
}

void DynamicPlacementPoint::Destroyed() {
  if (auto* manager = PaneDynamicPlacementManager::Instance()) manager->RemovePlacementPoint(this, myLocation);
}

void DynamicPlacementPoint::PlaceObject(SceneObject* placed) {
  placed->SetParent(object, SceneObject::Keep::Local);
  placed->transform.SetLocalScale(1);
  placed->transform.SetLocalRotation(0);
  placed->transform.SetLocalPosition({});
  // Comes last, so that the object is already in its place when it is switched on.
  placed->SetActive(true);
}

void DynamicPlacementPoint::Describe(Members<DynamicPlacementPoint>& m) {
  m.field("myLocation", &DynamicPlacementPoint::myLocation);
}
REGISTER(DynamicPlacementPoint, Component);
