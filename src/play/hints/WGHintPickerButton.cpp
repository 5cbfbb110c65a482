/*
 * Shows the button of the picker hint as absent, locked or open, with its price and the level that
 * unlocks it. UpdateDisplay decides all of this from the economy settings, the player's level and
 * the demo; it runs at the start, when new settings arrive and when the language changes. The
 * click itself is left to the gameplay behavior.
 */
#include "play/hints/WGHintPickerButton.h"

#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Format.h"
#include "play/hints/HintDemos.h"
#include "play/hints/HintPrice.h"
#include "ui/Localization.h"
#include "ui/unlocks/UnlockTask.h"

void WGHintPickerButton::Start() {
  MyButton::Start();
  NotificationCenter::AddObserver(this, "OnKnobsRead");
  NotificationCenter::AddObserver(this, "OnLocalize");
  UpdateDisplay();
}

void WGHintPickerButton::OnButtonClick() {
  MyButton::OnButtonClick();
  App::Gameplay().OnClick_UsePickerHint();
}

void WGHintPickerButton::UpdateDisplay() {
  const GameEcon& econ = App::GetGameEcon();
  int unlockLevel = econ.hintPickerUnlockLevel;
  // An unlock level of 0 or less takes the button away altogether, as does a gameplay without
  // picker hints.
  mainGroup->SetActive(unlockLevel > 0 && App::Gameplay().SupportsPickerHint());

  bool free = WGHintPickerDemoPopup::IsShowing();
  // The demo opens the button at any level. Otherwise, with an unlock level of 20, a player at 19
  // sees the locked group and one at 20 the unlocked group.
  bool unlocked = free || App::Title().PlayerLevel() >= unlockLevel;
  unlockedGroup->SetActive(unlocked);
  lockedGroup->SetActive(!unlocked);
  button->interactable = unlocked;
  hintCostText->text =
      free ? Localization::Localize("free_upper", "FREE") : FormatNumber(HintPrice::Picker(), econ.numberFormatInt);
  unlockLevelText->text =
      FormatText(Localization::Localize("unlock_at_level_#_upper", "UNLOCK AT LEVEL {0}"), std::to_string(unlockLevel));
}

void WGHintPickerButton::Describe(Members<WGHintPickerButton>& m) {
  m.field("mainGroup", &WGHintPickerButton::mainGroup)
      .field("unlockedGroup", &WGHintPickerButton::unlockedGroup)
      .field("lockedGroup", &WGHintPickerButton::lockedGroup)
      .field("hintCostText", &WGHintPickerButton::hintCostText)
      .field("unlockLevelText", &WGHintPickerButton::unlockLevelText)
      .handler("OnKnobsRead", &WGHintPickerButton::UpdateDisplay)
      .handler("OnLocalize", &WGHintPickerButton::UpdateDisplay);
}
REGISTER(WGHintPickerButton, MyButton);

// The function reads the setting when it is called, not when this static object is built. It gives
// no level where the gameplay has no picker hint.
static const UnlockTask task(TaskPlace::PickerHint, Phrase{"picker_hint", "Picker Hint"}, []() -> std::optional<int> {
  if (!App::Gameplay().SupportsPickerHint()) return {};
  return App::GetGameEcon().hintPickerUnlockLevel;
});
