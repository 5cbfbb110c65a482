#pragma once

#include "engine/controls/Button.h"
#include "titles/foilrush/money/ScratcherBankController.h"
#include "ui/windows/WGWindow.h"

// Announces scratch cash that the service has granted already.
class FRXGotScratchCashPopup : public WGWindow {
 public:
  void SetScratchCashAmount(const Decimal& centsToAdd, bool showVideoAdOnClose);

  static void Describe(Members<FRXGotScratchCashPopup>& m);

 private:
  void Created() override;
  void OnClick_Collect();

  Ref<Text> scratchCashAmount;
  Ref<Button> collectButton;
  Ref<ScratcherBankController> myBank;
  bool showVideoOnClose = false;
};
