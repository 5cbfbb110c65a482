#pragma once

#include "engine/objects/Component.h"

// Refreshes something in its first frame and then every so many frames, because every frame would be a waste.
class FrameSkipper : public Component {
 public:
  int framesToSkip = 30;
  bool disableSkip = false;  // stands still
  Action updateLogic;        // called after UpdateLogic

  static void Describe(Members<FrameSkipper>& m);

 protected:
  virtual void UpdateLogic() {}

 private:
  void Update() final;

  int frameSkipper = 0;
};
