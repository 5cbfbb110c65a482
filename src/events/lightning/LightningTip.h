#pragma once

#include "engine/controls/Button.h"

// The inside of a window that explains the first lightning of an event. It stands above the darkened game until the
// player touches the screen.
class LightningTip : public Component {
 public:
  Ref<SceneObject> target;  // what it speaks of, and what stays light

  static void Describe(Members<LightningTip>& m);

 private:
  void Start() override;
  void Close();
  void OpenWindow();

  Ref<SceneObject> content;       // all of it
  Ref<SceneObject> bubble, pick;  // beside the target, and right at it
  Ref<Button> lightningButton, continueButton, screenButton;
  std::string window;  // the event's
  float darkness = 0.75f;
};
