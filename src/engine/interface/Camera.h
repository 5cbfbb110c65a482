#pragma once

#include "engine/interface/Shown.h"
#include "engine/objects/Component.h"

// Shows a part of the world: what lies around its object, with y up and 100 design units to a world unit. Several may
// be on at once; those of greater depth draw over the others.
//
// Viewport points run from 0, 0 in the lower left corner to 1, 1; screen points count the drawn pixels, from the same
// corner. The third coordinate of both is the distance from the camera.
class Camera : public Component {
 public:
  Shown<float> orthographicSize = 9.6f;  // half the visible height, in world units
  Shown<float> depth = 0.f;

  Vec2 ViewSize() const;    // in world units
  Matrix ToPixels() const;  // from the world to the painter's pixels, whose y points down
  Vec3 WorldToViewport(Vec3 point) const;
  Vec3 ViewportToWorld(Vec3 point) const;
  Vec3 WorldToScreen(Vec3 point) const;
  Vec3 ScreenToWorld(Vec3 point) const;
  Rect WorldToScreen(Rect rectangle) const;

  static Vec2 ScreenSize();                     // in drawn pixels
  static float PixelsPerUnit();                 // of the design, all of which is always to be seen
  static Camera* Main();                        // the active one tagged "MainCamera", else the lowest; none without any
  static const std::vector<Camera*>& Active();  // lowest depth first

  static void Describe(Members<Camera>& m);

 protected:
  void Enabled() override;
  void Disabled() override;
};
