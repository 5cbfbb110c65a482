#include "play/pears/WGGoldenMultiplierFlyout.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/Moves.h"
#include "play/MainController.h"
#include "play/pears/GoldenPearsStatView.h"

void WGGoldenMultiplierFlyout::Created() {
  WGWindow::Created();
  completeFlyout->SetActive(false);
  if (MainController* level = MainController::Instance())
    level->onLevelComplete.Add(this, &WGGoldenMultiplierFlyout::Finish);
}

void WGGoldenMultiplierFlyout::Update() {
  auto* windows = WGWindowManager::Instance();
  if (windows && windows->GetActiveAndQueuedWindowCount() > 1) return Finish();
  if (std::exchange(wanted, false)) Show();
  if (target) Place();
}

Routine WGGoldenMultiplierFlyout::Show() {
  auto* counter = Objects::First<GoldenPearsMultiplierStatView>();
  if (!counter) {
    Log::Error("Trying to display the Golden Multiplier flyout but the stat view is not present");
    Finish();
    co_return;
  }
  target = counter->GetButton();
  Place();
  completeFlyout->SetActive(true);
  completeFlyout->transform.SetLocalScale(0);
  co_await ScaleTo(completeFlyout, 1, 0.1f).Delay(0.05f);
  co_await Seconds{5};
  co_await ScaleTo(completeFlyout, 0, 0.1f);
  Finish();
}

// The counter is seen through another camera.
void WGGoldenMultiplierFlyout::Place() {
  Canvas *here = Canvas::Above(object), *there = Canvas::Above(target.get());
  if (!here || !there || !here->GetCamera() || !there->GetCamera()) return;
  Vec3 screen = there->GetCamera()->WorldToScreen(Vec3(target->transform.WorldBounds().Center()));
  completeFlyout->transform.SetPosition(here->GetCamera()->ScreenToWorld(screen));
}

void WGGoldenMultiplierFlyout::OnPointerDown(const PointerEvent&) {
  Finish();
  App::Title().ShowPaneMonolith("WGGoldenMultiplierPopup", false);
}

void WGGoldenMultiplierFlyout::Describe(Members<WGGoldenMultiplierFlyout>& m) {
  m.field("completeFlyout", &WGGoldenMultiplierFlyout::completeFlyout);
}
REGISTER(WGGoldenMultiplierFlyout, WGWindow);
