/*
 * Shows the price of a hint and hands clicks on to the main controller, which does the rest. The
 * button and the popup end in the same HintClick, so neither needs to know how a hint is paid or
 * shown. Without a controller a click does nothing.
 */
#include "titles/pastellio/ZMRHintButton.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "titles/pastellio/ZMRMainController.h"
#include "ui/Localization.h"

// The final level itself is no longer free: with 10 as the limit, level 9 is the last that pays
// nothing.
bool ZMRHintButton::IsFree() { return App::Player().level < App::GetGameEcon().freeHintFinalLevel; }

void ZMRHintButton::Start() {
  MyButton::Start();
  // The name must match the handler in Describe, which leads to UpdatePrice.
  NotificationCenter::AddObserver(this, "OnKnobsRead");
  UpdatePrice();
}

void ZMRHintButton::UpdatePrice() {
  const GameEcon& econ = App::GetGameEcon();
  hintCostText->text =
      IsFree() ? Localization::Localize("free_upper", "FREE") : FormatNumber(econ.hintCost, econ.numberFormatInt);
}

void ZMRHintButton::OnButtonClick() {
  if (auto* controller = ZMRMainController::Instance()) controller->HintClick();
}

void ZMRHintButton::Describe(Members<ZMRHintButton>& m) {
  m.field("hintCostText", &ZMRHintButton::hintCostText).handler("OnKnobsRead", &ZMRHintButton::UpdatePrice);
}
REGISTER(ZMRHintButton, MyButton);

void ZMRHintButtonDemoPopup::Enabled() {
  WGHintButtonDemoPopup::Enabled();
  messageText->text =
      FormatText(Localization::Localize("try_hints_until_level_x", "Try a Hint! \nFree until Level {0}"),
                 std::to_string(App::GetGameEcon().freeHintFinalLevel));
  // The popup closes on the controller's signal, not on the press, so a hint taken by another way
  // closes it too.
  if (auto* controller = ZMRMainController::Instance())
    controller->onHintedUsed.Add(this, &ZMRHintButtonDemoPopup::CloseWindow);
}

void ZMRHintButtonDemoPopup::OnKeyBoardPress() {
  if (auto* controller = ZMRMainController::Instance()) controller->HintClick();
}

void ZMRHintButtonDemoPopup::Describe(Members<ZMRHintButtonDemoPopup>& m) {
  m.field("messageText", &ZMRHintButtonDemoPopup::messageText);
}
REGISTER(ZMRHintButtonDemoPopup, WGHintButtonDemoPopup);
