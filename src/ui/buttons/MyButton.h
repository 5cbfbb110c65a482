#pragma once

#include "engine/controls/Button.h"

// Stands beside a button: plays the sound that all buttons share. Buttons that lead somewhere derive from it.
class MyButton : public Component {
 public:
  bool useCustomSound = false;  // somebody else plays one

  virtual void OnButtonClick();
  static void Describe(Members<MyButton>& m);

 protected:
  void Start() override;

  Ref<Button> button;
};
