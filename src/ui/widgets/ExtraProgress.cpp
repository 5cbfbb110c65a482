/*
 * Sets the bar's width to the share current / target, through its size or, if it is stretched
 * across its parent, through its right anchor.
 */
#include "ui/widgets/ExtraProgress.h"

void ExtraProgress::Measure() {
  // Measured only once, since later the bar's own width is already a shortened one.
  if (std::exchange(measured, true)) return;
  Transform& bar = transform();
  bool followsParent = bar.AnchorMin().x == 0 && bar.AnchorMax().x == 1;
  if (!followsParent) fullWidth = (sourceTransform ? sourceTransform->transform : bar).Size().x;
}

void ExtraProgress::SetCurrent(float value) {
  current = value;
  Measure();
  if (target == 0) return;
  Transform& bar = transform();
  // With target 20, 5 gives 0.25, so 50 of a full width of 200.
  float share = std::clamp(current / target, 0.f, 1.f);
  if (fullWidth)
    bar.SetSize({share * *fullWidth, bar.Size().y});
  else
    bar.SetAnchors(bar.AnchorMin(), {share, bar.AnchorMax().y});
}

void ExtraProgress::Describe(Members<ExtraProgress>& m) {
  m.field("target", &ExtraProgress::target).field("sourceTransform", &ExtraProgress::sourceTransform);
}
REGISTER(ExtraProgress, Component);
