#pragma once

#include "engine/objects/Component.h"

// Rows of coins that jump to the balance one after the other.
class GridCoinCollectAnimation : public Component {
 public:
  void OnSparkle() {}
  void OnCoinDeposited() {}
};
