/*
 * Works out where an object's rectangle lies in the world, and does so only when somebody asks. A
 * setter stores a value that differs and calls Changed, which marks the object and what is below
 * it as stale. Getters of world values go through Refresh, which takes the parent's values first
 * and then keeps its own until the next change.
 */
#include "engine/objects/Transform.h"

#include <algorithm>

#include "engine/objects/SceneObject.h"

unsigned Transform::changes = 0;
unsigned Transform::movements = 0;

namespace {
constexpr float degree = 3.14159265358979f / 180;

template <class T>
bool Assign(T& field, const T& value) {
  if (field == value) return false;
  field = value;
  return true;
}
}  // namespace

const Transform* Transform::Parent() const { return object->Parent() ? &object->Parent()->transform : nullptr; }

// Refresh asks the parent first, so an object is fresh only below a fresh one. That is why the
// walk may stop at a stale object; the counters have gone up by then.
void Transform::Changed() {
  changes++;
  movements++;
  if (stale) return;  // then everything below is stale as well
  stale = true;
  if (object->watchesSize) object->QueueSizeCheck();
  for (SceneObject* child : object->Children()) child->transform.Changed();
}

void Transform::Refresh() const {
  if (!stale) return;
  stale = false;
  const Transform* parent = Parent();
  size = sizeDelta;
  // With a parent 400 wide, anchors from 0 to 1 and a delta of -40 it is 360 wide; anchors that
  // coincide leave just the delta.
  if (parent) size = size + parent->Size() * (anchorMax - anchorMin);
  Vec2 at = AnchorPoint() + anchoredPosition;
  if (parent) at = at + parent->contentOffset;
  float c = rotation == 0 ? 1 : std::cos(rotation * degree), s = rotation == 0 ? 0 : std::sin(rotation * degree);
  Matrix local{c * scale.x, s * scale.x, -s * scale.y, c * scale.y, at.x, at.y};
  world = parent ? parent->LocalToWorld() * local : local;
  // The parent's worldZ is read directly, which is right only because Size() above has refreshed
  // the parent.
  worldZ = z + (parent ? parent->worldZ : 0);
}

Vec2 Transform::AnchorPoint() const {
  const Transform* parent = Parent();
  if (!parent) return {};
  Vec2 anchor = anchorMin + (anchorMax - anchorMin) * pivot;
  return parent->Size() * (anchor - parent->pivot);
}

void Transform::SetAnchors(Vec2 min, Vec2 max) {
  if (anchorMin == min && anchorMax == max) return;
  anchorMin = min;
  anchorMax = max;
  Changed();
}
void Transform::SetPivot(Vec2 value) {
  if (Assign(pivot, value)) Changed();
}
void Transform::SetAnchoredPosition(Vec2 value) {
  if (Assign(anchoredPosition, value)) Changed();
}
void Transform::SetSizeDelta(Vec2 value) {
  if (Assign(sizeDelta, value)) Changed();
}
void Transform::SetContentOffset(Vec2 value) {
  if (Assign(contentOffset, value)) Changed();
}
void Transform::SetLocalRotation(float degrees) {
  if (Assign(rotation, degrees)) Changed();
}
void Transform::SetLocalScale(Vec3 value) {
  if (Assign(scale, value)) Changed();
}

// Worked out for the present pivot. In a parent 400 wide with both pivots at 0.5, insets of 10 and
// 30 give a delta of -40 and a position of -10, so it reaches from -190 to 170.
void Transform::SetInsets(Vec2 bottomLeft, Vec2 topRight) {
  SetAnchors({0, 0}, {1, 1});
  SetSizeDelta((bottomLeft + topRight) * -1);
  SetAnchoredPosition(bottomLeft * (Vec2{1, 1} - pivot) - topRight * pivot);
}

Vec2 Transform::Size() const {
  Refresh();
  return size;
}

void Transform::SetSize(Vec2 value) {
  const Transform* parent = Parent();
  SetSizeDelta(parent ? value - parent->Size() * (anchorMax - anchorMin) : value);
}

Rect Transform::Rectangle() const {
  Vec2 full = Size();
  return {-pivot.x * full.x, -pivot.y * full.y, full.x, full.y};
}

Vec3 Transform::LocalPosition() const { return Vec3(AnchorPoint() + anchoredPosition, z); }

void Transform::SetLocalPosition(Vec3 value) {
  if (Assign(z, value.z)) {
    // Changed raises both counters alike. This extra one puts changes ahead of movements, so that
    // a new depth does not pass for a mere movement.
    changes++;  // nearer things lie on top
    Changed();
  }
  SetAnchoredPosition(value.xy() - AnchorPoint());
}

const Matrix& Transform::LocalToWorld() const {
  Refresh();
  return world;
}

Vec3 Transform::Position() const {
  Refresh();
  return {world.tx, world.ty, worldZ};
}

void Transform::SetPosition(Vec3 value) {
  const Transform* parent = Parent();
  if (!parent) return SetLocalPosition(value);
  // Refresh adds the parent's content offset to the place, so it is taken off here.
  SetLocalPosition(Vec3(parent->ToLocal(value.xy()) - parent->contentOffset, value.z - parent->Position().z));
}

float Transform::Rotation() const {
  const Transform* parent = Parent();
  return rotation + (parent ? parent->Rotation() : 0);
}

void Transform::SetRotation(float degrees) {
  const Transform* parent = Parent();
  SetLocalRotation(degrees - (parent ? parent->Rotation() : 0));
}

Vec2 Transform::WorldScale() const {
  const Transform* parent = Parent();
  return parent ? parent->WorldScale() * scale.xy() : scale.xy();
}

Rect Transform::WorldBounds() const {
  Rect own = Rectangle();
  // A turned rectangle needs all four corners: a square of 2 turned by 45 degrees is about 2.83
  // wide.
  Vec2 corners[] = {own.Min(), {own.x + own.width, own.y}, {own.x, own.y + own.height}, own.Min() + own.Size()};
  Vec2 min = ToWorld(corners[0]), max = min;
  for (Vec2 corner : corners) {
    Vec2 point = ToWorld(corner);
    min = {std::min(min.x, point.x), std::min(min.y, point.y)};
    max = {std::max(max.x, point.x), std::max(max.y, point.y)};
  }
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}
