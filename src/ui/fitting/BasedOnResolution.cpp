/*
 * Start measures the screen and Modify hands its shape to one of five Apply methods.
 */
#include "ui/fitting/BasedOnResolution.h"

#include "engine/interface/Camera.h"

void BasedOnResolution::Start() {
  currentWidth = Camera::ScreenSize().x;
  currentHeight = Camera::ScreenSize().y;
  // Cutting puts 4:3 at 1.33, under the 1.333 bound; uncut, 1.3333 would count as 3:2.
  currentResolution = std::floor(currentWidth / currentHeight * 100) / 100;
  Modify();
}

void BasedOnResolution::Modify() {
  if (currentResolution > 1.7f) return Apply16x9();
  if (currentResolution > 1.6f) return Apply17x10();
  if (currentResolution > 1.5f) return Apply16x10();
  if (currentResolution > 1.333f) return Apply3x2();
  Apply4x3();
}
