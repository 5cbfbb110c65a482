#pragma once

#include "engine/interface/shapes/BlurBehind.h"

// Blurs what lies behind a window, at will, by the BlurBehind beside it.
class BlurCanvas : public Component {
 public:
  float blurStrength = 24;

  void DoBlur();
  void StopBlur();

  static void Describe(Members<BlurCanvas>& m);

 private:
  void Created() override { StopBlur(); }
};
