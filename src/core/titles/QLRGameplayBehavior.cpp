/*
 * Answers a title's questions about hints and prices and passes taps on the hint buttons on to the
 * board or the hint controllers. Each tap handler fetches the singletons it needs, does nothing
 * when one is missing, starts its hint and calls OnHintDemoDisable last. The static object at the
 * end ties these answers to the title.
 */
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintDemos.h"
#include "play/hints/HintPickerController.h"
#include "play/hints/WGMegaHintController.h"
#include "ui/Localization.h"

// Levels of Quillora, and of every title that does not say otherwise.
class QLRGameplayBehavior : public GameplayBehavior {
 public:
  bool SupportsHintTutorials() const override { return true; }
  bool DemoPopupEnabled() const override { return true; }
  bool SupportsPickerHint() const override { return true; }
  bool IsPickerHintActivated() const override { return HintPickerController::IsPickingHint(); }

  void OnClick_UseHint() override {
    WordRegion* board = WordRegion::Instance();
    if (!board) return;
    // The popup is asked before OnHintDemoDisable runs, so the hint learns how things stood at the
    // moment of the tap.
    board->HintClick(WGHintButtonDemoPopup::IsShowing());
    board->OnHintDemoDisable();
  }
  void OnClick_UsePickerHint() override {
    WordRegion* board = WordRegion::Instance();
    HintPickerController* picker = HintPickerController::Instance();
    if (!board || !picker) return;
    picker->OnHintPickButtonClicked(WGHintPickerDemoPopup::IsShowing());
    board->OnHintDemoDisable();
  }
  // Only its lesson asks here, and gives it for nothing.
  void OnClick_UseMegaHint() override {
    WordRegion* board = WordRegion::Instance();
    WGMegaHintController* mega = WGMegaHintController::Instance();
    if (!board || !mega) return;
    mega->OnMegaHintPressed(true);
    board->OnHintDemoDisable();
  }

  std::string StoreBonusAmountText(const Decimal& share) const override {
    // A share of 0.25 becomes 25 and reads "25% FREE" in the default text.
    return FormatText(Localization::Localize("#_pct_free_upper", "{0}% FREE"), (share * 100).Round().ToText());
  }
  std::string GetExtraReqWordsInfo() const override { return WordRegion::DebugGetExtraRequiredWordsInfo(); }
};
static const GameBehavior::ForTitle<GameplayBehavior, QLRGameplayBehavior> gameplay(WordGames::Quillora);
