#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"

// A short line that comes and goes by itself in the level. It makes way for the word above the wheel.
class WGGameplayMessage : public Component {
 public:
  // False, and nothing changed, while another one is up.
  bool ShowMessage(const std::string& text);
  bool IsMessageShowing() const { return isMessageShowing; }

  static void Describe(Members<WGGameplayMessage>& m);

 protected:
  void Created() override;

 private:
  void Update() override;
  void FadeAway();
  void Hide();

  Ref<SceneObject> group;
  Ref<CanvasGroup> canvasGroup;
  Ref<Text> text;
  bool isMessageShowing = false;
};
