#pragma once

#include "ui/windows/WGWindow.h"

// Explains the first lightning of an event, above the darkened game, until the player touches the screen.
class LightningTip : public WGWindow {
 public:
  Ref<SceneObject> target;  // what it speaks of, and what stays light

  static void Describe(Members<LightningTip>& m);

 protected:
  void Start() override;
  void Disabled() override;

 private:
  void Open(const std::string& windowClass);

  Ref<SceneObject> content;       // all of it
  Ref<SceneObject> bubble, pick;  // as high as the target, and right at it
  float darkness = 0.75f;
};

class WGLightningWordsFTUXFlyout : public LightningTip {};
