/*
 * Created records the resting position and scale of each part, and every later move is worked out
 * from those records, so repeated presses never add up. ShowState turns a state into overlays or a
 * tint, lets MoveParts shift and scale the parts, and then passes the state on to Button. Enabled
 * shows the present state without a fade.
 */
#include "ui/buttons/MultiGraphicButton.h"

#include "engine/objects/SceneObject.h"

void MultiGraphicButton::Created() {
  // A missing part still gets an entry, because MoveParts uses the same index for the records and
  // the parts.
  for (auto& part : offsetTransforms) initialPositions.push_back(part ? part->transform.AnchoredPosition() : Vec2());
  for (auto& part : scalingTransforms) initialScales.push_back(part ? part->transform.LocalScale() : Vec3());
}

void MultiGraphicButton::Enabled() {
  Button::Enabled();
  ShowState(GetState(), true);
}

void MultiGraphicButton::ShowState(State state, bool atOnce) {
  auto show = [](auto& graphics, bool visible) {
    for (auto& graphic : graphics)
      if (graphic) graphic->SetEnabled(visible);
  };
  bool disabled = state == State::Disabled, pressed = state == State::Pressed;
  if (useOverlayWhenPressed) show(pressedOverlays, pressed);
  if (useOverlay)
    show(overlays, disabled);
  else
    for (auto& graphic : additionalGraphics)
      if (graphic) graphic->CrossFadeTint(Color().WithAlpha(disabled ? disabledAlpha : 1), atOnce ? 0 : fade);
  MoveParts(pressed);
  Button::ShowState(state, atOnce);
}

void MultiGraphicButton::MoveParts(bool pressed) {
  Vec2 size = transform().Size() * transform().LocalScale().xy();
  // As a percentage, a button of 200 by 100 at scale 1 with an offset of (0.1, -0.05) moves its
  // parts by (20, -5). As pixels, the offset is taken as it is.
  Vec2 offset = pressedOffsetType == TransformType::Pixel ? pressedOffset : size * pressedOffset;
  for (size_t i = 0; i < initialPositions.size(); i++)
    if (auto& part = offsetTransforms[i])
      part->transform.SetAnchoredPosition(pressed ? initialPositions[i] + offset : initialPositions[i]);
  for (size_t i = 0; i < initialScales.size(); i++) {
    Vec3 own = initialScales[i];
    // With a pressedScale of 0.9, a part whose own scale is 2 goes to 1.8 as a percentage and to
    // 0.9 as pixels. Its z stays as recorded.
    Vec2 scale = pressedScalingType == TransformType::Pixel ? pressedScale : own.xy() * pressedScale;
    if (auto& part = scalingTransforms[i]) part->transform.SetLocalScale(pressed ? Vec3(scale, own.z) : own);
  }
}

void MultiGraphicButton::Describe(Members<MultiGraphicButton>& m) {
  m.field("additionalGraphics", &MultiGraphicButton::additionalGraphics)
      .field("disabledAlpha", &MultiGraphicButton::disabledAlpha)
      .field("useOverlay", &MultiGraphicButton::useOverlay)
      .field("overlays", &MultiGraphicButton::overlays)
      .field("useOverlayWhenPressed", &MultiGraphicButton::useOverlayWhenPressed)
      .field("pressedOverlays", &MultiGraphicButton::pressedOverlays)
      .field("offsetTransforms", &MultiGraphicButton::offsetTransforms)
      .field("pressedOffsetType", &MultiGraphicButton::pressedOffsetType)
      .field("pressedOffset", &MultiGraphicButton::pressedOffset)
      .field("scalingTransforms", &MultiGraphicButton::scalingTransforms)
      .field("pressedScalingType", &MultiGraphicButton::pressedScalingType)
      .field("pressedScale", &MultiGraphicButton::pressedScale);
}
REGISTER(MultiGraphicButton, Button);
