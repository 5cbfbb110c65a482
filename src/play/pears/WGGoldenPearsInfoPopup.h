#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "ui/windows/WGWindow.h"

// What golden pears are.
class WGGoldenPearsInfoPopup : public WGWindow {
 public:
  // It also comes with the first pears, which then fly from its picture to their counter.
  void Fly(int pears);

  static void Describe(Members<WGGoldenPearsInfoPopup>& m) { m.field("counter", &WGGoldenPearsInfoPopup::counter); }

 private:
  Ref<CurrencyCollectAnimationInstantiator> counter;
};
