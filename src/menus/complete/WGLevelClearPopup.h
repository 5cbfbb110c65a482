#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"

// The panel after a level within a chapter. It praises, and leaves with the next tap; not with one that was still meant
// for the level.
class WGLevelClearPopup : public Component {
 public:
  void Setup(bool shouldBeShowing);
  void PlayStartAnims();
  void OnTapToContinue();

  static void Describe(Members<WGLevelClearPopup>& m);

 private:
  void Enabled() override;
  void Init();

  Ref<Text> praise;
  Ref<CanvasGroup> tapToContinueCanvasGroup, postLevelButtonsCanvasGroup;
  Ref<Particles> completeAnimation;
  bool initWhenEnabled = false;
};
