#pragma once

#include "engine/interface/Text.h"
#include "play/hints/HintDemos.h"
#include "ui/buttons/MyButton.h"

// Shows a letter for its price, or for nothing in the first levels.
class ZMRHintButton : public MyButton {
 public:
  static bool IsFree();
  void OnButtonClick() override;

  static void Describe(Members<ZMRHintButton>& m);

 protected:
  void Start() override;

 private:
  void UpdatePrice();

  Ref<Text> hintCostText;
};

// Offers the hint while it costs nothing.
class ZMRHintButtonDemoPopup : public WGHintButtonDemoPopup {
 public:
  void OnKeyBoardPress() override;

  static void Describe(Members<ZMRHintButtonDemoPopup>& m);

 protected:
  void Enabled() override;

 private:
  Ref<Text> messageText;
};
