#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"

// A few words of the host that go by themselves.
class QZAFlyout : public Component {
 public:
  Routine DisplayFlyout(std::string text, float seconds);

  static void Describe(Members<QZAFlyout>& m);

 private:
  Ref<SceneObject> flyoutObject;
  Ref<Text> flyoutText;
};
