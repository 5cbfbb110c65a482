#pragma once

#include "engine/drawing/Picture.h"
#include "engine/objects/Component.h"

// Fills its parent except for the edges that stay free of controls: those that the device keeps for itself, and a strip
// at the top and the bottom in any case.
class SafeArea : public Component {
 public:
  float top = 60, bottom = 60;  // the least, in design units

  // What the device covers or rounds off, in drawn pixels.
  static void SetDevice(Borders borders);

  static void Describe(Members<SafeArea>& m);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  friend struct SafeAreaStep;
  void Fit();
};
