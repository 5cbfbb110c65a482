#pragma once

#include "engine/objects/Component.h"

// For what looks different in each of five classes of screen shapes.
class BasedOnResolution : public Component {
 protected:
  void Start() override;
  virtual void Modify();  // applies the class of the present shape

  virtual void Apply17x10() = 0;
  virtual void Apply16x9() = 0;
  virtual void Apply16x10() = 0;
  virtual void Apply3x2() = 0;
  virtual void Apply4x3() = 0;

  float currentWidth = 0, currentHeight = 0;
  float currentResolution = 0;  // width over height, cut off behind two digits
};
