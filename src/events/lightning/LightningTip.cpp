#include "events/lightning/LightningTip.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/tutorial/GameMaskOverlay.h"

void LightningTip::Start() {
  if (!target) return CloseWindow();  // it has gone while other windows had their turn
  GameMaskOverlay* mask = GameMaskOverlay::Instance();
  Vec3 there = mask->TransformPositionToOverlaySpace(target.get());
  mask->SetOptions(Color{0, 0, 0, darkness}, 0.25f, 0.15f);
  mask->SetBlockRaycasts(true);
  mask->ShowOverlay({target.get(), content.get()});
  Vec2 at = content->transform.ToLocal(there.xy());
  bubble->transform.SetLocalPosition({0, at.y});
  float room = bubble->transform.Size().x / 2;
  pick->transform.SetLocalPosition({std::clamp(at.x, -room, room), pick->transform.LocalPosition().y});
}

void LightningTip::Disabled() {
  WGWindow::Disabled();
  content->SetActive(false);
  if (GameMaskOverlay* mask = GameMaskOverlay::Instance()) mask->CloseOverlay();
}

void LightningTip::Open(const std::string& windowClass) {
  App::Title().ShowPaneMonolith(windowClass, false);
  CloseWindow();
}

void LightningTip::Describe(Members<LightningTip>& m) {
  m.field("content", &LightningTip::content)
      .field("bubble", &LightningTip::bubble)
      .field("pick", &LightningTip::pick)
      .field("darkness", &LightningTip::darkness)
      .handler("Open", &LightningTip::Open);
}
REGISTER(LightningTip, WGWindow);
REGISTER(WGLightningWordsFTUXFlyout, LightningTip);
