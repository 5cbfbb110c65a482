/*
 * Runs down the time of a lightning and shows what is left. Show binds a handler and a callback,
 * and from then on Update takes the frame's time off the handler unless the clock is held, then
 * refreshes text and ring. The seconds themselves live in the handler; here only the held state is
 * kept, and changes of it are passed on. When the time is gone, the button hides itself and calls
 * back.
 */
#include "events/lightning/LightningCountdownButton.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/app/Application.h"
#include "engine/controls/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Store.h"
#include "engine/time/Time.h"
#include "events/WordGameEventsController.h"
#include "play/LevelFlyout.h"
#include "play/board/WordRegion.h"

void LightningCountdownButton::Created() {
  Application::paused.Add(this, &LightningCountdownButton::OnPaused);
  object->Get<Button>()->clicked.Add(this, [] { App::Title().ShowPaneMonolith("WGEventsListPopup", false); });
}

void LightningCountdownButton::Show(LightningHandler& lightning, Action onOver) {
  over = std::move(onOver);
  handler = &lightning;
  emblem->picture = lightning.Look().emblem;
  object->SetActive(true);
  // Update reacts only to changes, so the state at the start has to be set here.
  Hold(!CanPlay());
  UpdateText();
  WordGameEventsController::OnEventHandlerProgress();  // the event's button gives way
}

void LightningCountdownButton::Update() {
  if (!handler || handler->IsOver() || handler->SecondsLeft() <= 0) {
    object->SetActive(false);
    WordGameEventsController::OnEventHandlerProgress();  // the event's button comes back
    return over();
  }
  // The two should be opposites, so equal values mean that play has just stopped or resumed. The
  // handler is thus told once per change, not once per frame.
  if (held == CanPlay()) Hold(!held);
  if (!held) handler->Pass(Time::delta);
  UpdateText();
}

bool LightningCountdownButton::CanPlay() const {
  WordRegion* board = WordRegion::Instance();
  if (Application::IsPaused() || !board || !board->IsReady() || !Canvas::Above(object)->Root()->IsEnabled())
    return false;
  auto* windows = WGWindowManager::Instance();
  SceneObject* window = windows ? windows->CurrentWindow() : nullptr;
  // A flyout of the level does not stop the time, any other current window does.
  return !window || window->Get<LevelFlyout>();
}

void LightningCountdownButton::Hold(bool nowHeld) {
  held = nowHeld;
  handler->Hold(held);
}

// No frame may ever follow: the phone can end the game meanwhile.
void LightningCountdownButton::OnPaused(bool paused) {
  if (!paused || held || !IsActiveAndEnabled()) return;
  Hold(true);
  Store::Flush();
}

void LightningCountdownButton::Disabled() {
  if (handler) handler->LeaveLevel();
}

// In the last seconds it throbs.
void LightningCountdownButton::UpdateText() {
  constexpr float last = 10;
  std::string text = handler->GetTimeText();
  // The text changes once a second, so the throb below comes once for a shown second, not in each
  // frame.
  if (text == countdown->text) return;
  countdown->text = text;
  ring->amount = handler->SecondsLeft() / handler->SecondsInAll();
  if (handler->SecondsLeft() <= last && !held) PunchScale(countdown, 0.4f, {.strength = {0.25f, 0.25f}, .vibrato = 1});
}

void LightningCountdownButton::Describe(Members<LightningCountdownButton>& m) {
  m.field("countdown", &LightningCountdownButton::countdown)
      .field("emblem", &LightningCountdownButton::emblem)
      .field("ring", &LightningCountdownButton::ring);
}
REGISTER(LightningCountdownButton, Component);
