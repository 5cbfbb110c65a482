#include "titles/foilrush/windows/FRXGotScratchCashPopup.h"

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "titles/foilrush/money/ScratchcardUIController.h"

void FRXGotScratchCashPopup::Created() {
  WGWindow::Created();
  collectButton->clicked.Add(this, &FRXGotScratchCashPopup::OnClick_Collect);
}

void FRXGotScratchCashPopup::SetScratchCashAmount(const Decimal& centsToAdd, bool showVideoAdOnClose) {
  showVideoOnClose = showVideoAdOnClose;
  scratchCashAmount->text = ScratchcardUIController::Write(centsToAdd / 100);
  myBank->DisplayBankValue(centsToAdd / 100);
}

void FRXGotScratchCashPopup::OnClick_Collect() {
  collectButton->interactable = false;
  myBank->CollectCash(ScratchcardUIController::ScratchCash());
  WGSoundController::Play("ScratchCashGet");
  if (showVideoOnClose) App::Title().ShowPaneMonolith("FRXVideoAdsPopup", false);
  CallLater("CloseWindow", 1.5f);
}

void FRXGotScratchCashPopup::Describe(Members<FRXGotScratchCashPopup>& m) {
  using P = FRXGotScratchCashPopup;
  m.field("scratchCashAmount", &P::scratchCashAmount)
      .field("collectButton", &P::collectButton)
      .field("myBank", &P::myBank);
}
REGISTER(FRXGotScratchCashPopup, WGWindow);
