#pragma once

#include "engine/interface/Text.h"
#include "ui/windows/WGWindow.h"

class QZAPowerupButton;

// The lesson about a help: all but its button lies in the dark, and a tap there ends it.
class QZAPowerupFtuxWindow : public WGWindow {
 public:
  static QZAPowerupFtuxWindow* Showing();
  void Teach(QZAPowerupButton& button);

  static void Describe(Members<QZAPowerupFtuxWindow>& m);

 private:
  void Disabled() override;

  Ref<SceneObject> pointer, bubble;
  Ref<Text> text;
};
