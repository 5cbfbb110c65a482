#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"

// A card out of the chest, with its face down.
class QZAPickerGameButton : public Component {
 public:
  void Deal(int multiplier, const SceneObject& from);  // flies out of there into its place
  void RevealMe(bool picked);                          // turns over
  int Multiplier() const { return multiplier; }
  Button& MyButton() const { return *button; }

  static void Describe(Members<QZAPickerGameButton>& m);

 private:
  Ref<Button> button;
  Ref<Image> myImage;
  Ref<SceneObject> chosenOutline;
  int multiplier = 0;
};
