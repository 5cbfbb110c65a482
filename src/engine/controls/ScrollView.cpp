/*
 * Moves a content object behind a fixed view in answer to drags, the wheel and calls from code.
 * Shifts go through Move, and Beyond gives the shift that would bring the content back to where it
 * may rest. While the content is held, OnDrag places it and LateUpdate measures its speed; letting
 * go hands that speed to Glide, which runs once a frame until the content rests. The position is
 * not stored but worked out from the two rectangles, and Report runs the callbacks only when it
 * differs from the last one.
 */
#include "engine/controls/ScrollView.h"

#include "engine/time/Time.h"

namespace {
constexpr float Slow = 20;  // units a second, below which nobody sees it move

// The further it is pulled the less it follows.
float Stretch(float pull, float room) {
  // The result nears the room without reaching it: with a room of 400 a pull of 100 shows about
  // 48, and a pull of 400 about 142.
  return room <= 0 ? 0 : std::copysign((1 - 1 / (std::abs(pull) * 0.55f / room + 1)) * room, pull);
}

// How far one side of the view shows past the content. Content that is too small rests at the start.
float BeyondEnds(float viewLow, float viewHigh, float low, float high, bool startsHigh) {
  // The sign is that of the move that brings the content back. A view from 0 to 100 over content
  // from -50 to 80 gives 20: the content has to go up by 20.
  float beyond = std::max(0.f, viewHigh - high) + std::min(0.f, viewLow - low);
  if (high - low <= viewHigh - viewLow) beyond = startsHigh ? viewHigh - high : viewLow - low;
  return std::abs(beyond) < 0.01f ? 0 : beyond;  // rounding is no reason to move
}
}  // namespace

SceneObject* ScrollView::Content() const {
  if (content) return content.get();
  return object->Children().empty() ? nullptr : object->Children().front();
}

Rect ScrollView::ContentRectangle() const {
  SceneObject* inner = Content();
  if (!inner) return transform().Rectangle();
  const Transform& place = inner->transform;
  Rect own = place.Rectangle();
  Vec2 scale = place.LocalScale().xy(), corner = place.LocalPosition().xy() + own.Min() * scale;
  return {corner.x, corner.y, own.width * scale.x, own.height * scale.y};
}

Vec2 ScrollView::Beyond() const {
  Rect view = transform().Rectangle(), inner = ContentRectangle();
  return {horizontal ? BeyondEnds(view.x, view.x + view.width, inner.x, inner.x + inner.width, false) : 0,
          vertical ? BeyondEnds(view.y, view.y + view.height, inner.y, inner.y + inner.height, true) : 0};
}

Vec2 ScrollView::Position() const {
  Rect view = transform().Rectangle(), inner = ContentRectangle();
  // What does not fit into the view. Content 1000 high in a view 400 high hides 600, so with its
  // lower edge 300 below the view's it stands at 0.5. Where nothing is hidden the answer is fixed,
  // which also avoids a division by zero.
  Vec2 hidden = inner.Size() - view.Size();
  return {hidden.x > 0 ? (view.x - inner.x) / hidden.x : 0, hidden.y > 0 ? (view.y - inner.y) / hidden.y : 1};
}

void ScrollView::SetPosition(Vec2 position) {
  Rect view = transform().Rectangle(), inner = ContentRectangle();
  Vec2 hidden = inner.Size() - view.Size();
  Stop();
  Move({hidden.x > 0 ? view.x - position.x * hidden.x - inner.x : 0,
        hidden.y > 0 ? view.y - position.y * hidden.y - inner.y : 0});
  // Takes back what a position outside 0 to 1 has moved too far, and lines up content that is too
  // small.
  Move(Beyond());
  Report();
}

Vec2 ScrollView::PositionOf(const SceneObject& part, float fromTop) const {
  const Rect inner = ContentRectangle(), own = part.transform.Rectangle();
  const float hidden = inner.height - transform().Rectangle().height;
  const float top = transform().ToLocal(part.transform.LocalToWorld() * Vec2{own.x, own.y + own.height}).y;
  // With 600 hidden, a part 350 below the content's top and wanted 50 below the view's gives 1 -
  // 300 / 600 = 0.5. The clamp stands for "as near as it gets".
  return {0, hidden > 0 ? std::clamp(1 - (inner.y + inner.height - top - fromTop) / hidden, 0.f, 1.f) : 1};
}

void ScrollView::Move(Vec2 by) {
  by = {horizontal ? by.x : 0, vertical ? by.y : 0};
  SceneObject* inner = Content();
  if (inner && by != Vec2()) inner->transform.SetAnchoredPosition(inner->transform.AnchoredPosition() + by);
}

void ScrollView::Stop() {
  gliding = false;
  speed = {};
}

// A tap on a gliding list stops it and nothing else.
void ScrollView::OnCatch(const PointerEvent&) {
  if (speed.Length() > Slow) Pointer::CallOffClick();
  // gliding stays set, so that Glide still brings back content that was caught beyond an end.
  speed = {};
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
  held = true;
  before = ContentRectangle().Min();
  // Kept relative to the content's corner, so that OnDrag can work out the place afresh from each
  // event and no error adds up.
  grip = transform().ToLocal(event.world) - before;
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (!held) return;
  // First the content goes all the way to the pointer, which undoes the resistance of the last
  // event; then it goes back by what Stretch holds off. Pulled 100 past an end with a room of 400,
  // it returns by 52 and stays 48 outside.
  Move(transform().ToLocal(event.world) - grip - ContentRectangle().Min());
  Vec2 beyond = Beyond(), room = transform().Size();
  Move(elastic ? beyond - Vec2{Stretch(beyond.x, room.x), Stretch(beyond.y, room.y)} : beyond);
}

void ScrollView::OnEndDrag(const PointerEvent&) {
  held = false;
  gliding = true;
}

void ScrollView::OnWheel(const PointerEvent& event) {
  Stop();
  // A view that only scrolls sideways takes the ordinary wheel for it. Move drops the direction
  // that is switched off.
  Vec2 by{vertical ? event.wheel.x : -event.wheel.y, -event.wheel.y};
  Move(by * wheelStep);
  Move(Beyond());
}

// Without this the first Report would compare with a zero vector and announce a change that nobody
// made.
void ScrollView::Start() { reported = Position(); }

void ScrollView::Disabled() {
  held = false;
  Stop();
}

void ScrollView::LateUpdate() {
  if (!held && !gliding && seenChanges == Transform::changes) return;
  if (held)
    Measure();
  else if (gliding)
    Glide();
  else
    Move(Beyond());  // the content has another size now
  Report();
  // Taken after the moves and the callbacks, so that what they change does not wake an idle view
  // in the next frame.
  seenChanges = Transform::changes;
}

// How fast the finger moves the content, evened out over a few frames.
void ScrollView::Measure() {
  Vec2 now = ContentRectangle().Min();
  float seconds = std::max(Time::unscaledDelta, 0.001f);
  // At 60 frames a second each frame counts for a third, so a finger that stops before it lets go
  // leaves little speed behind.
  speed = Lerp(speed, (now - before) / seconds, std::min(1.f, seconds * 20));
  before = now;
}

void ScrollView::Glide() {
  float seconds = Time::unscaledDelta;
  bool outside = Beyond() != Vec2();
  // The exponent makes the slowing independent of the frame rate: after a second about 8% of the
  // speed is left, but beyond an end it is gone almost at once.
  speed = speed * std::exp(-seconds * (outside ? 20.f : 2.5f));
  if (speed.Length() < Slow) speed = {};
  Move(speed * seconds);
  Vec2 beyond = Beyond();
  bool resting = speed == Vec2() && beyond.Length() < 0.5f;
  // An elastic view covers a share of the way back each frame, 18% at 60 frames a second. That
  // alone would not arrive, so the last half unit is taken in one step, and only then does the
  // gliding end.
  Move(resting || !elastic ? beyond : beyond * (1 - std::exp(-seconds * 12)));
  gliding = !resting;
}

void ScrollView::Report() {
  Vec2 now = Position();
  if (std::exchange(reported, now) != now) changed.Run(now);
}

void ScrollView::Describe(Members<ScrollView>& m) {
  m.field("changed", &ScrollView::changed)
      .field("content", &ScrollView::content)
      .field("vertical", &ScrollView::vertical)
      .field("horizontal", &ScrollView::horizontal)
      .field("elastic", &ScrollView::elastic)
      .field("wheelStep", &ScrollView::wheelStep)
      .handler("ScrollToTop", &ScrollView::ScrollToTop)
      .handler("ScrollToBottom", &ScrollView::ScrollToBottom);
}
REGISTER(ScrollView, Component);
