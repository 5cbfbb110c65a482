#pragma once

#include "engine/interface/Text.h"
#include "ui/buttons/MyButton.h"

// The lobby's way into the next level.
class ButtonPlayGame : public MyButton {
 public:
  void OnButtonClick() override;
  void ShowLevel();

  static void Describe(Members<ButtonPlayGame>& m);

 protected:
  void Start() override;
  virtual std::string Label(int level) const;

  Ref<Text> buttonLabel;
};
