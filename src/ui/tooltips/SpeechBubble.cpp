/*
 * Places a bubble above or below an object, within its parent's rectangle, and points one of two
 * tips at it. All positions are first brought into the parent's space.
 */
#include "ui/tooltips/SpeechBubble.h"

void SpeechBubble::Say(const std::string& words, const SceneObject& about) {
  constexpr float margin = 30, gap = 24;
  label->text = words;
  object->SetActive(true);

  const Transform& stage = object->Parent()->transform;
  const Rect view = stage.Rectangle(), box = about.transform.WorldBounds();
  const Vec2 size = transform().Size();
  const Vec2 top = stage.ToLocal({box.Center().x, box.y + box.height}), low = stage.ToLocal({box.Center().x, box.y});
  // In a view from -500 to 500, a bubble 100 high stands above a top of 340 (464 is within 470)
  // but hangs below one of 360 (484).
  const bool below = top.y + gap + size.y > view.y + view.height - margin;
  // A bubble too wide for the view gets reach 0 and is centred; a negative reach would turn the
  // limits of clamp around.
  const float reach = std::max(0.0f, view.width / 2 - size.x / 2 - margin), middle = view.Center().x;
  const float x = std::clamp(top.x, middle - reach, middle + reach);
  transform().SetLocalPosition({x, below ? low.y - gap - size.y / 2 : top.y + gap + size.y / 2, 0});

  tipUp->SetActive(below);
  tipDown->SetActive(!below);
  for (auto& tip : {tipUp, tipDown}) {
    const float y = tip->transform.AnchoredPosition().y;
    tip->transform.SetAnchoredPosition({std::clamp(top.x - x, -0.4f * size.x, 0.4f * size.x), y});
  }
}

void SpeechBubble::Describe(Members<SpeechBubble>& m) {
  m.field("label", &SpeechBubble::label).field("tipDown", &SpeechBubble::tipDown).field("tipUp", &SpeechBubble::tipUp);
}
REGISTER(SpeechBubble, Component);
