#pragma once

#include "engine/interface/Text.h"
#include "titles/askerlane/quiz/QZAPowerupButton.h"
#include "ui/windows/WGWindow.h"

// The lesson about a help: all but its button lies in the dark, and a tap there ends it.
class QZAPowerupFtuxWindow : public WGWindow {
 public:
  static QZAPowerupFtuxWindow* Showing();
  Ref<QZAPowerupButton> button;  // given by whoever opens it

  static void Describe(Members<QZAPowerupFtuxWindow>& m);

 private:
  void Start() override;

  Ref<SceneObject> pointer, bubble;
  Ref<Text> text;
};
