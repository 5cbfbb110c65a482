#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// Counts down to "GO", where every second will matter.
class QZACountdownOverlay : public Component {
 public:
  Routine CountDown(int seconds);

  static void Describe(Members<QZACountdownOverlay>& m);

 private:
  Ref<CanvasGroup> group;
  Ref<Text> timeRemainingText;
  Ref<Image> timeRemainingBar;
};
