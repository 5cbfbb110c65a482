#pragma once

#include "engine/objects/Component.h"

// Tells when its object has changed its size.
class PaneDimensionChangeDetector : public Component {
 public:
  Action onDimensionChange;

 private:
  void SizeChanged() override { onDimensionChange(); }
};
