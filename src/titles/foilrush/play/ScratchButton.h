#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/CanvasGroup.h"
#include "titles/foilrush/money/ScratcherBankController.h"

// The one button below a card: first it opens what is still covered, then it collects.
class ScratchButton : public Component {
 public:
  void SetCollectText(const Decimal& winnings);
  void SetUpForScratching();
  void SetUpForCollect();
  void DisplayCollectText() { WaitToDisplayText(); }

  static void Describe(Members<ScratchButton>& m);

 private:
  void Created() override;
  void OnClick();
  void Collect();
  void Leave();
  void Label(const std::string& words, bool pulses);
  Routine WaitToDisplayText();

  Ref<Button> button;
  Ref<Text> myText, coinToCollectText;
  Ref<CanvasGroup> plate;  // what the winnings stand on
  Ref<Particles> confetti;
  Ref<ScratcherBankController> myBank;
  Decimal reward;
  bool hasScratched = false;  // a press collects
};
