#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"

// The panel after a level within a chapter. A tap closes it, but not before it has fully appeared, so that a tap meant
// for the level does not count.
class WGLevelClearPopup : public Component {
 public:
  void Setup(bool shouldBeShowing);
  virtual void PlayStartAnims();
  bool MayContinue() const;  // its button counts
  virtual void OnTapToContinue();

  static void Describe(Members<WGLevelClearPopup>& m);

 protected:
  Ref<CanvasGroup> tapToContinueCanvasGroup, postLevelButtonsCanvasGroup;

 private:
  void Enabled() override;
  void Init();

  Ref<Text> praise;
  Ref<Particles> completeAnimation;
  bool initWhenEnabled = false;
};
