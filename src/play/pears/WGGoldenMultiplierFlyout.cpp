#include "play/LevelFlyout.h"
#include "play/pears/GoldenPearsStatView.h"

// Tells at the golden multiplier's counter that it can grow.
class WGGoldenMultiplierFlyout : public LevelFlyout {
  void Start() override {
    auto* counter = Objects::First<GoldenPearsMultiplierStatView>();
    PointAt(counter ? counter->GetButton() : nullptr);
  }
  const char* LeadsTo() const override { return "WGGoldenMultiplierPopup"; }
};
REGISTER(WGGoldenMultiplierFlyout, LevelFlyout);
