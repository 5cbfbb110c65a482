#include "play/WGMessageFlyout.h"

#include "engine/motion/Moves.h"
#include "play/MainController.h"
#include "ui/tooltips/SpeakingTurn.h"
#include "ui/windows/WGWindowManager.h"

void WGMessageFlyout::Created() {
  WGFlyoutWindow::Created();
  if (MainController* level = MainController::Instance()) level->onLevelComplete.Add(this, &WGMessageFlyout::Finish);
}

void WGMessageFlyout::SetupMessage(const std::string& message, float displaySeconds, Action startAction) {
  flyoutText->text = message;
  displayDuration = displaySeconds;
  onStartAction = std::move(startAction);
}

void WGMessageFlyout::Start() {
  onStartAction();
  Slide();
}

Routine WGMessageFlyout::Slide() {
  co_await Until{[this] { return IsAlone() && SpeakingTurn::Has(this, SpeakingTurn::News); }};
  flyoutParent->SetActive(true);
  co_await Seconds{0.3f};
  showing = true;
  LocalMoveTo(flyoutParent, {}, 0.2f);
  co_await Seconds{displayDuration};
  LocalMoveTo(flyoutParent, {0, 440, 0}, 0.2f).Ease(Ease::QuadIn);
  co_await Seconds{0.3f};
  Finish();
}

void WGMessageFlyout::Update() {
  if ((isMinor || showing) && !IsAlone()) return Finish();
  if (showing && Pointer::IsHeld()) Finish();
}

// What is said about a level's end stands beside the window that ends it.
bool WGMessageFlyout::IsAlone() {
  WGWindowManager* windows = WGWindowManager::Instance();
  MainController* level = MainController::Instance();
  return !windows || windows->GetActiveAndQueuedWindowCount() <= (level && level->IsLevelComplete() ? 1 : 0);
}

void WGMessageFlyout::Describe(Members<WGMessageFlyout>& m) {
  m.field("flyoutParent", &WGMessageFlyout::flyoutParent).field("flyoutText", &WGMessageFlyout::flyoutText);
}
REGISTER(WGMessageFlyout, WGFlyoutWindow);
