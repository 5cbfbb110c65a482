#include "core/time/FrameSkipper.h"

void FrameSkipper::Update() {
  if (disableSkip) return;
  if (frameSkipper % std::max(framesToSkip, 1) == 0) {
    UpdateLogic();
    updateLogic();
    frameSkipper = 0;
  }
  frameSkipper++;
}

void FrameSkipper::Describe(Members<FrameSkipper>& m) {
  m.field("framesToSkip", &FrameSkipper::framesToSkip).field("disableSkip", &FrameSkipper::disableSkip);
}

REGISTER(FrameSkipper, Component);
