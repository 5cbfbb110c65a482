#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/buttons/MyButton.h"

// Shows the next letter, for the price that stands on it. Features tell the player something in a bubble above it.
class WGHintButton : public MyButton {
 public:
  void OnButtonClick() override;
  void UpdateDisplay();     // also takes the bubble away
  void CheckFreeHinting();  // only the price, and the sign of a pet that lowers it

  // Goes by itself or with the next touch. An interactable bubble keeps that touch from what lies behind.
  void SetPopup(const std::string& message, bool interactablePopup);

  static void Describe(Members<WGHintButton>& m);

 protected:
  void Start() override;

 private:
  Routine ShowPopup();

  Ref<Text> hintCostText, popupText;
  Ref<Image> hintImage;
  Ref<SceneObject> popUp, petIcon;
};
