#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"

// The extra life: whether a free one is there, how long until the next, and what one costs meanwhile.
class QZAExtraLifeButton : public Component {
 public:
  void Init(bool isNeeded);  // after a mistake, which it can undo
  CallbackList<> onClick;

  static void Describe(Members<QZAExtraLifeButton>& m);

 private:
  void Created() override;
  void Update() override { UpdateCoolDown(); }
  void UpdateCoolDown();

  Ref<Button> button;
  Ref<Text> timeRemainingText, extraLifeCostText;
  Ref<SceneObject> price;
  bool isNeeded = false;
};
