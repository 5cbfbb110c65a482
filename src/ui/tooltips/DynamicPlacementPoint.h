#pragma once

#include "engine/objects/SceneObject.h"

enum class DynamicPlacementLocation { None, BottomCenter };

inline auto Names(DynamicPlacementLocation) {
  return std::to_array<std::pair<std::string_view, DynamicPlacementLocation>>(
      {{"none", DynamicPlacementLocation::None}, {"bottomCenter", DynamicPlacementLocation::BottomCenter}});
}

// A position in the scene where features can place objects that the scene does not know.
class DynamicPlacementPoint : public Component {
 public:
  void PlaceObject(SceneObject* placed);
  static void Describe(Members<DynamicPlacementPoint>& m);

 private:
  void Start() override;
  void Destroyed() override;

  DynamicPlacementLocation myLocation = DynamicPlacementLocation::None;
};
