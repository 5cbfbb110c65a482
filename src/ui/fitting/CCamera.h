#pragma once

#include "engine/interface/Camera.h"

// Fits the camera beside it to the screen, so that a design between two extreme shapes is always in view. Design pixels
// are a hundredth of a world unit.
class CCamera : public Component {
 public:
  bool landscape = false;
  float minWidth = 1080, minHeight = 1920, maxWidth = 1080, maxHeight = 1920;
  Action onScreenSizeChanged;

  // Half of what is visible, in world units, as far as the design reaches.
  float GetWidth() const { return width; }
  float GetHeight() const { return height; }

  static void Describe(Members<CCamera>& m);

 protected:
  void Created() override { UpdateCamera(); }
  void Update() override;

 private:
  void UpdateCamera();

  Vec2 screen;
  float width = 0, height = 0;
};
