/*
 * Keeps the label of the letter hint's button up to date and runs the bubble above it. A loaded
 * level, new settings and a change of language all lead to UpdateDisplay, which hides the bubble
 * and leaves the price or the word FREE to CheckFreeHinting. SetPopup fills the bubble and starts
 * ShowPopup, which waits for its turn, shows it and fades it out. A click or another SetPopup
 * stops that routine first.
 */
#include "play/hints/WGHintButton.h"

#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintDemos.h"
#include "play/hints/HintFeatureManager.h"
#include "play/hints/HintPrice.h"
#include "play/wheel/WGGameplayMessage.h"
#include "ui/Localization.h"

void WGHintButton::Start() {
  MyButton::Start();
  // What a level or the server says may change the price.
  if (WordRegion* board = WordRegion::Instance()) board->onLevelLoaded.Add(this, &WGHintButton::UpdateDisplay);
  // Describe ties these two names to UpdateDisplay, so they must be the same in both places.
  NotificationCenter::AddObserver(this, "OnKnobsRead");
  NotificationCenter::AddObserver(this, "OnLocalize");
  UpdateDisplay();
  if (auto* features = HintFeatureManager::Instance()) features->DoHintButtonStartBehavior(*this);
}

void WGHintButton::OnButtonClick() {
  MyButton::OnButtonClick();
  StopRoutines();  // a bubble that still waits would come too late
  App::Gameplay().OnClick_UseHint();
  // The click may have used up a free hint, so the label has to be worked out again.
  UpdateDisplay();
}

void WGHintButton::UpdateDisplay() {
  if (popUp) popUp->SetActive(false);
  CheckFreeHinting();
}

void WGHintButton::CheckFreeHinting() {
  if (petIcon) petIcon->SetActive(App::Title().HintDiscount() > 0);
  if (!hintCostText) return;
  // While the demo shows, the label says FREE even if no feature offers a free hint.
  bool free = HintFeatureManager::PlayerEligableFreeHint() || WGHintButtonDemoPopup::IsShowing();
  hintCostText->text = free ? Localization::Localize("free_upper", "FREE")
                            : FormatNumber(HintPrice::Letter(), App::GetGameEcon().numberFormatInt);
}

void WGHintButton::SetPopup(const std::string& message, bool interactablePopup) {
  // Ends a bubble that still waits or shows, so that two routines do not work on the same popUp.
  StopRoutines();
  if (!popUp) return;
  // Adds the group if the bubble has none; ShowPopup counts on finding it.
  popUp->GetOrAdd<CanvasGroup>()->blocksTaps = interactablePopup;
  popupText->text = message;
  ShowPopup();
}

Routine WGHintButton::ShowPopup() {
  constexpr float longest = 2.1f, shortest = 0.05f, fade = 0.1f;
  // It would cover the line above the wheel.
  co_await Until{[line = Ref(Objects::First<WGGameplayMessage>())] { return !line || !line->IsMessageShowing(); }};
  CanvasGroup* group = popUp->Get<CanvasGroup>();
  Tweens::Kill(group);  // the last bubble may still be going
  popUp->SetActive(true);
  group->alpha = 0;
  FadeTo(group, 1, fade);
  if (hintImage) JumpTo(hintImage, 1, {.to = {}, .power = 50, .jumps = 2, .snapping = true});

  // Stays for 2.1 seconds at the longest. A press within the first 0.05 seconds is ignored, so
  // that the bubble does not vanish in the moment it appears.
  for (float shown = 0; shown < longest; shown += Time::delta) {
    co_await NextFrame{};
    if (Pointer::WasPressed() && shown > shortest) break;
  }
  // A touch can end the wait in the middle of the jump, so the image is put back at its resting
  // place by hand.
  if (hintImage) {
    Tweens::Kill(hintImage->object);
    hintImage->transform().SetLocalPosition({});
  }
  FadeTo(group, 0, fade).OnComplete(this, [this] { popUp->SetActive(false); });
}

void WGHintButton::Describe(Members<WGHintButton>& m) {
  m.field("hintCostText", &WGHintButton::hintCostText)
      .field("hintImage", &WGHintButton::hintImage)
      .field("popUp", &WGHintButton::popUp)
      .field("popupText", &WGHintButton::popupText)
      .field("petIcon", &WGHintButton::petIcon)
      .handler("OnKnobsRead", &WGHintButton::UpdateDisplay)
      .handler("OnLocalize", &WGHintButton::UpdateDisplay);
}
REGISTER(WGHintButton, MyButton);
