#include "ui/widgets/ExtraProgress.h"

void ExtraProgress::SetCurrent(float value) {
  current = value;
  Transform& bar = transform();
  if (!ownWidth) ownWidth = bar.Size().x;
  if (target == 0) return;
  float share = std::clamp(current / target, 0.f, 1.f);
  if (sourceTransform && sourceTransform == object->Parent()) {
    bar.SetAnchors({0, bar.AnchorMin().y}, {share, bar.AnchorMax().y});
    bar.SetSizeDelta({0, bar.SizeDelta().y});
  } else {
    bar.SetSize({share * (sourceTransform ? sourceTransform->transform.Size().x : *ownWidth), bar.Size().y});
  }
}

void ExtraProgress::Describe(Members<ExtraProgress>& m) {
  m.field("target", &ExtraProgress::target).field("sourceTransform", &ExtraProgress::sourceTransform);
}
REGISTER(ExtraProgress, Component);
