#pragma once

#include "engine/interface/Text.h"
#include "ui/buttons/MyButton.h"

// Leads to the choice of a cell whose letter is shown. Under it stands the price, or the level that unlocks it.
class WGHintPickerButton : public MyButton {
 public:
  void OnButtonClick() override;
  void UpdateDisplay();

  static void Describe(Members<WGHintPickerButton>& m);

 protected:
  void Start() override;

 private:
  Ref<SceneObject> mainGroup, unlockedGroup, lockedGroup;
  Ref<Text> hintCostText, unlockLevelText;
};
