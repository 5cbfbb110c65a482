/*
 * Runs a bubble that grows over the level, follows its target and goes away again. PointAt carries
 * it from the wait for its turn to its end, while Update keeps it in place each frame or ends it
 * early. The ways out here all lead through Finish, which switches the whole object off.
 */
#include "play/LevelFlyout.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/Moves.h"
#include "play/MainController.h"
#include "ui/tooltips/SpeakingTurn.h"

void LevelFlyout::Created() {
  WGWindow::Created();
  completeFlyout->SetActive(false);
  if (MainController* level = MainController::Instance()) level->onLevelComplete.Add(this, &LevelFlyout::Finish);
}

void LevelFlyout::Update() {
  auto* windows = WGWindowManager::Instance();
  if (windows && windows->GetActiveAndQueuedWindowCount() > 1) return Finish();
  if (target) Place();
}

Routine LevelFlyout::PointAt(SceneObject* there, float seconds) {
  if (!there) {
    Log::Error(object->name + " finds nothing to point at");
    Finish();
    co_return;
  }
  // The target is set only after this wait, so until then Update places nothing and the bubble
  // stays hidden.
  co_await Until{[this] { return SpeakingTurn::Has(this, SpeakingTurn::News); }};
  target = there;
  Place();
  completeFlyout->SetActive(true);
  completeFlyout->transform.SetLocalScale(0);
  co_await ScaleTo(completeFlyout, 1, 0.1f).Delay(0.05f);
  co_await Seconds{seconds};
  co_await ScaleTo(completeFlyout, 0, 0.1f);
  Finish();
}

// The target is seen through another camera.
void LevelFlyout::Place() {
  Canvas *here = Canvas::Above(object), *there = Canvas::Above(target.get());
  // Without both canvases and their cameras the bubble stays where it was last placed.
  if (!here || !there || !here->GetCamera() || !there->GetCamera()) return;
  Vec3 screen = there->GetCamera()->WorldToScreen(Vec3(target->transform.WorldBounds().Center()));
  completeFlyout->transform.SetPosition(here->GetCamera()->ScreenToWorld(screen));
}

void LevelFlyout::OnPointerDown(const PointerEvent&) {
  Finish();
  App::Title().ShowPaneMonolith(LeadsTo(), false);
}

void LevelFlyout::Describe(Members<LevelFlyout>& m) { m.field("completeFlyout", &LevelFlyout::completeFlyout); }
REGISTER(LevelFlyout, WGWindow);
