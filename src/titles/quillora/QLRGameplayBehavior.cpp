/*
 * Passes the presses of the hint buttons on to the board or to the controller of that hint, and
 * does nothing when one of them doesn't exist. Whether a demo popup is showing is asked before the
 * board is told that the demo is over, so a press made during a demo is still handled as one.
 */
#include "titles/quillora/QLRGameplayBehavior.h"

#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintDemos.h"
#include "play/hints/HintPickerController.h"
#include "play/hints/WGMegaHintController.h"
#include "ui/Localization.h"

bool QLRGameplayBehavior::IsPickerHintActivated() const { return HintPickerController::IsPickingHint(); }

void QLRGameplayBehavior::OnClick_UseHint() {
  WordRegion* board = WordRegion::Instance();
  if (!board) return;
  board->HintClick(WGHintButtonDemoPopup::IsShowing());
  board->OnHintDemoDisable();
}

void QLRGameplayBehavior::OnClick_UsePickerHint() {
  WordRegion* board = WordRegion::Instance();
  HintPickerController* picker = HintPickerController::Instance();
  if (!board || !picker) return;
  picker->OnHintPickButtonClicked(WGHintPickerDemoPopup::IsShowing());
  board->OnHintDemoDisable();
}

void QLRGameplayBehavior::OnClick_UseMegaHint() {
  WordRegion* board = WordRegion::Instance();
  WGMegaHintController* mega = WGMegaHintController::Instance();
  if (!board || !mega) return;
  mega->OnMegaHintPressed(true);
  board->OnHintDemoDisable();
}

// The share is a fraction: 0.25 becomes 25 and reads "25% FREE".
std::string QLRGameplayBehavior::StoreBonusAmountText(const Decimal& share) const {
  return FormatText(Localization::Localize("#_pct_free_upper", "{0}% FREE"), (share * 100).Round().ToText());
}

std::string QLRGameplayBehavior::GetExtraReqWordsInfo() const { return WordRegion::DebugGetExtraRequiredWordsInfo(); }
