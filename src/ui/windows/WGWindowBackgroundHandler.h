#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "ui/windows/MRFWindow.h"

// Darkens, vignettes or blurs what lies behind a family's window, and keeps taps from it.
class WGWindowBackgroundHandler : public Component {
 public:
  using Background = MRFWindowSetting::Background;
  void Show(Background next);
  void SetDarkenedBackgroundAlpha(float alpha);  // for all further windows

  static void Describe(Members<WGWindowBackgroundHandler>& m);

 private:
  bool FadeOut(Background next);  // false when there was nothing to fade
  void FadeIn(Background next, float duration);
  void SetObjects(Background next);

  Ref<CanvasGroup> alphaCanvas;
  Ref<SceneObject> darken, vignette, vignetteDark, blurred;
  float fadeDuration = 0.3f;
  Tween fading;
  Background currentState = Background::Unblocked;
};
