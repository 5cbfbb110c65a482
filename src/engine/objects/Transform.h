#pragma once

#include "engine/values/Geometry.h"

class SceneObject;

// Where an object is: every object has a rectangle, placed against its parent's by anchors. With a parent of size zero,
// as outside the interface, the anchored position is simply the local one. Angles are in degrees, counter-clockwise.
class Transform {
 public:
  explicit Transform(SceneObject* object) : object(object) {}

  // Against the parent's rectangle (0 to 1 from its lower left corner).
  Vec2 AnchorMin() const { return anchorMin; }
  Vec2 AnchorMax() const { return anchorMax; }
  void SetAnchors(Vec2 min, Vec2 max);
  void SetAnchor(Vec2 anchor) { SetAnchors(anchor, anchor); }
  Vec2 Pivot() const { return pivot; }  // the point of the own rectangle that is placed, turned about and scaled from
  void SetPivot(Vec2 value);
  Vec2 AnchoredPosition() const { return anchoredPosition; }  // of the pivot, from the anchors
  void SetAnchoredPosition(Vec2 value);
  Vec2 SizeDelta() const { return sizeDelta; }  // what the rectangle is larger than its anchors span
  void SetSizeDelta(Vec2 value);

  // Moves all that stands on this object without changing anybody's own place.
  Vec2 ContentOffset() const { return contentOffset; }
  void SetContentOffset(Vec2 value);
  // Fills the parent's rectangle, but for these distances from its edges.
  void SetInsets(Vec2 bottomLeft, Vec2 topRight);

  Vec2 Size() const;
  void SetSize(Vec2 size);  // keeps the anchors
  Rect Rectangle() const;   // in own coordinates: the pivot is at 0, 0

  Vec3 LocalPosition() const;
  void SetLocalPosition(Vec3 value);
  float LocalRotation() const { return rotation; }
  void SetLocalRotation(float degrees);
  Vec3 LocalScale() const { return scale; }
  void SetLocalScale(Vec3 value);
  void SetLocalScale(float value) { SetLocalScale({value, value, value}); }

  Vec3 Position() const;  // in the world
  void SetPosition(Vec3 value);
  float Rotation() const;
  void SetRotation(float degrees);
  Vec2 WorldScale() const;

  const Matrix& LocalToWorld() const;
  Vec2 ToWorld(Vec2 local) const { return LocalToWorld() * local; }
  Vec2 ToLocal(Vec2 world) const { return LocalToWorld().Inverse() * world; }
  Rect WorldBounds() const;  // the smallest upright rectangle around the own one

  // Counts every change of any object's place or size, and of what is there and switched on; the picture is only
  // collected anew when it has moved on.
  static unsigned changes;
  // Counts those among them that are mere movements: the same things lie in the same order.
  static unsigned movements;

 private:
  friend class SceneObject;
  void Changed();
  void Refresh() const;
  const Transform* Parent() const;
  Vec2 AnchorPoint() const;

  SceneObject* object;
  Vec2 anchorMin{.5f, .5f}, anchorMax{.5f, .5f}, pivot{.5f, .5f}, anchoredPosition, sizeDelta, contentOffset;
  float z = 0, rotation = 0;
  Vec3 scale{1, 1, 1};

  mutable bool stale = true;
  mutable Vec2 size;
  mutable Matrix world;
  mutable float worldZ = 0;
};
