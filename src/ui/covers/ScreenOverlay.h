#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/Image.h"

// Darkens or whitens the whole screen, and takes all taps while it does.
class ScreenOverlay : public MonoSingleton<ScreenOverlay> {
 public:
  void ToggleDarkener(bool state, bool animated, float duration);
  void ToggleWhiteout(bool state, bool animated, float duration);
  void SetColor(Color endColor);

  static void Describe(Members<ScreenOverlay>& m);

 private:
  void Start() override;
  void Toggle(bool state, Color endColor, bool animated, float duration);

  Ref<Image> screenBlocker;
  Tween change;
};
