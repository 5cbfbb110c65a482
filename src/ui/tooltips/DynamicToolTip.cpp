/*
 * Shows a bubble beside a target and destroys it afterwards. ShowToolTip picks the top or bottom
 * side, sizes and places it, and starts Speak, which waits for its turn, fades in and waits for
 * the end. FadeOut then leads to DestroyMe, which also serves the early exits, so that
 * onDestroyAction runs for them too.
 */
#include "ui/tooltips/DynamicToolTip.h"

#include "engine/input/UntilTouched.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/Fades.h"
#include "ui/tooltips/SpeakingTurn.h"

void DynamicToolTip::ShowToolTip(SceneObject* target, const std::string& text, const Look& look) {
  const Side& side = look.above ? top : bottom;
  if (!target || !side.parent || !side.box) return DestroyMe();
  Vec2 size = side.box->transform.Size();
  // Each axis is chosen by itself: a look of 300 by 0 on a template of 200 by 80 gives 300 by 80.
  side.box->transform.SetSize({look.size.x > 0 ? look.size.x : size.x, look.size.y > 0 ? look.size.y : size.y});
  if (top.parent) top.parent->SetActive(look.above);
  if (bottom.parent) bottom.parent->SetActive(!look.above);
  if (side.text) side.text->text = text;
  PlaceToolTip(target, side, look);

  group = object->GetOrAdd<CanvasGroup>();
  group->alpha = 0;
  // Must be active before Speak asks for a turn, since SpeakingTurn drops speakers that are
  // switched off. Alpha 0 hides it until then.
  object->SetActive(true);
  object->GetOrAdd<Canvas>()->layer = "Immediate";
  Speak(look.displayDuration, look.isTrue);
}

// Takes isTrue by value, because the Look it comes from may be a temporary that is gone while the
// coroutine still waits.
Routine DynamicToolTip::Speak(float seconds, std::function<bool()> isTrue) {
  co_await Until{[this] { return SpeakingTurn::Has(this, SpeakingTurn::Lesson); }};
  // The reason for the bubble may have passed while others were speaking.
  if (isTrue && !isTrue()) {
    DestroyMe();
    co_return;
  }
  FadeTo(group, 1, 0.1f);
  Until end = UntilTouched(seconds);
  co_await Until{[&] { return end.condition() || (isTrue && !isTrue()); }};
  FadeOut();
}

void DynamicToolTip::FadeOut() {
  // A fade-in that is still running would work against the fade-out.
  Tweens::Kill(group.get());
  FadeTo(group, 0, 0.2f).OnComplete(this, &DynamicToolTip::DestroyMe);
}

// At the edge of the screen the bubble lies further inwards, while its pointer stays with the target.
void DynamicToolTip::PlaceToolTip(SceneObject* target, const Side& side, const Look& look) {
  Transform& place = object->transform;
  object->SetParent(target, SceneObject::Keep::Local);
  place.SetLocalScale(1);
  place.SetLocalRotation(0);
  place.SetLocalPosition({});

  Transform& box = side.box->transform;
  Transform& parent = side.parent->transform;
  // Half the box's height away from the target: a box 80 high moves 40 up or 40 down.
  parent.SetLocalPosition(parent.LocalPosition() + Vec3(0, box.Size().y / (look.above ? 2 : -2)));
  if (!look.above && side.pick) {
    Transform& pick = side.pick->transform;
    pick.SetAnchoredPosition({pick.AnchoredPosition().x, look.pickPosY});
  }

  Camera* camera = Canvas::CameraOf(target);
  if (!camera) return;
  float x = camera->WorldToViewport(target->transform.Position()).x;
  // Shifts the box towards the middle of the screen: with a width of 200, a target at x = 0.5
  // gives no shift, one at the right edge (x = 1) gives 90 to the left.
  box.SetLocalPosition(box.LocalPosition() - Vec3((x - 0.5f) * box.Size().x * 0.9f, 0));
  if (!look.viewport) return;
  const Rect& within = *look.viewport;
  // Limits the position of the box, not its edges, so the viewport has to leave room for half its
  // size.
  Vec3 point = camera->WorldToViewport(box.Position());
  point.x = std::clamp(point.x, within.x, within.x + within.width);
  point.y = std::clamp(point.y, within.y, within.y + within.height);
  box.SetPosition(camera->ViewportToWorld(point));
}

void DynamicToolTip::DestroyMe() {
  onDestroyAction();
  object->Destroy();
}

void DynamicToolTip::Side::Describe(Members<Side>& m) {
  m.field("parent", &Side::parent).field("box", &Side::box).field("pick", &Side::pick).field("text", &Side::text);
}

void DynamicToolTip::Describe(Members<DynamicToolTip>& m) {
  m.field("top", &DynamicToolTip::top).field("bottom", &DynamicToolTip::bottom);
}
REGISTER(DynamicToolTip, Component);
