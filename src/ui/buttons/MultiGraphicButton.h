#pragma once

#include "engine/controls/Button.h"

// A button of several parts: while it is disabled or pressed, further graphics fade or appear, and parts of it move or
// change their size.
class MultiGraphicButton : public Button {
 public:
  enum class TransformType { Percentage, Pixel };  // of the button's size and the part's own scale, or as it stands

  std::vector<Ref<Graphic>> additionalGraphics;
  float disabledAlpha = 0.4f;  // theirs while the button is disabled
  bool useOverlay = false;     // overlays show that instead
  std::vector<Ref<Graphic>> overlays;
  bool useOverlayWhenPressed = false;
  std::vector<Ref<Graphic>> pressedOverlays;

  std::vector<Ref<SceneObject>> offsetTransforms;
  TransformType pressedOffsetType = TransformType::Percentage;
  Vec2 pressedOffset;
  std::vector<Ref<SceneObject>> scalingTransforms;
  TransformType pressedScalingType = TransformType::Percentage;
  Vec2 pressedScale{1, 1};

  static void Describe(Members<MultiGraphicButton>& m);

 protected:
  void Created() override;
  void Enabled() override;
  void ShowState(State state, bool atOnce) override;

 private:
  void MoveParts(bool pressed);

  std::vector<Vec2> initialPositions;
  std::vector<Vec3> initialScales;
};

inline auto Names(MultiGraphicButton::TransformType) {
  using Type = MultiGraphicButton::TransformType;
  return std::to_array<std::pair<std::string_view, Type>>({{"Percentage", Type::Percentage}, {"Pixel", Type::Pixel}});
}
