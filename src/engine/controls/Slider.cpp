/*
 * Keeps a number between two ends and shows it through the anchors of a fill and a handle, so that
 * both follow the bar's size without further work. Changes go through SetValue, which limits the
 * number, calls Show and then runs the callbacks. SliderGrip turns the pointer's place into a part
 * of the width and hands it to SetPart, which leads back to SetValue.
 */
#include "engine/controls/Slider.h"

#include "engine/objects/SceneObject.h"

void Slider::SetValue(float wanted) {
  if (std::isnan(wanted)) return;  // of 0 of 0, as an empty bar may be told
  // Rounding comes first, so that it cannot carry the value past an end. Taking the smaller and
  // the larger end lets a slider run backwards, with lowest above highest.
  wanted = std::clamp(whole ? std::round(wanted) : wanted, std::min(lowest, highest), std::max(lowest, highest));
  if (std::exchange(value, wanted) == wanted) return;
  Show();
  changed.Run(value);
}

float Slider::Part() const {
  // From 10 down to 0 a value of 2.5 gives -7.5 / -10 = 0.75. The clamp is needed because the ends
  // can be changed without touching the value.
  return highest == lowest ? 0 : std::clamp((value - lowest) / (highest - lowest), 0.f, 1.f);
}

void Slider::Show() {
  float part = Part();
  if (fill) {
    Transform& place = fill->transform;
    Vec2 size = transform().Size();
    // A bar of 200 by 20 is drawn at least 0.1 wide, even for a part of 0.03. At 0 it may vanish.
    float round = part > 0 && size.x > size.y ? size.y / size.x : 0;  // a shorter bar would lose its round ends
    place.SetAnchors({0, place.AnchorMin().y}, {std::max(part, round), place.AnchorMax().y});
  }
  if (handle) {
    Transform& place = handle->transform;
    place.SetAnchors({part, place.AnchorMin().y}, {part, place.AnchorMax().y});
  }
}

void Slider::Describe(Members<Slider>& m) {
  m.field("changed", &Slider::changed)
      .field("lowest", &Slider::lowest)
      .field("highest", &Slider::highest)
      .field("whole", &Slider::whole)
      .field("fill", &Slider::fill)
      .field("handle", &Slider::handle)
      .field("value", &Slider::value)
      .handler("SetValue", &Slider::SetValue);
}
REGISTER(Slider, Component);

void SliderGrip::OnPointerDown(const PointerEvent& event) {
  Selectable::OnPointerDown(event);
  // A press alone already moves the value to the pointer, without waiting for a drag.
  OnDrag(event);
}

void SliderGrip::OnDrag(const PointerEvent& event) {
  Slider* moved = slider ? slider.get() : object->Get<Slider>();
  if (!moved || !IsInteractable()) return;
  const Transform& place = moved->transform();
  Rect rect = place.Rectangle();
  // The pointer may be outside the bar while dragging; SetValue limits the result.
  if (rect.width > 0) moved->SetPart((place.ToLocal(event.world).x - rect.x) / rect.width);
}

void SliderGrip::Describe(Members<SliderGrip>& m) { m.field("slider", &SliderGrip::slider); }
REGISTER(SliderGrip, Selectable);
