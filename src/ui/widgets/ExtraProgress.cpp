#include "ui/widgets/ExtraProgress.h"

void ExtraProgress::SetCurrent(float value) {
  current = value;
  Transform& bar = transform();
  if (!maxWidth) maxWidth = (sourceTransform ? sourceTransform->transform : bar).Size().x;
  if (target == 0) return;
  bar.SetSize({std::clamp(current / target, 0.f, 1.f) * *maxWidth, bar.Size().y});
}

void ExtraProgress::Describe(Members<ExtraProgress>& m) {
  m.field("target", &ExtraProgress::target).field("sourceTransform", &ExtraProgress::sourceTransform);
}
REGISTER(ExtraProgress, Component);
