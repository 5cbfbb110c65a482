/*
 * Places an explaining bubble beside a target and lays a mask over the rest of the game. Start
 * needs the target to be set beforehand; it wires the buttons, lights what must stay visible and
 * then positions bubble and pick. Two buttons just close the tip, the third opens the named window
 * as well.
 */
#include "events/lightning/LightningTip.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "play/board/LineWord.h"
#include "ui/tutorial/GameMaskOverlay.h"
#include "ui/windows/WGWindow.h"

void LightningTip::Start() {
  if (!target) return Close();  // it has gone while other windows had their turn
  lightningButton->clicked.Add(this, &LightningTip::OpenWindow);
  continueButton->clicked.Add(this, &LightningTip::Close);
  screenButton->clicked.Add(this, &LightningTip::Close);

  GameMaskOverlay* mask = GameMaskOverlay::Instance();
  Vec3 there = mask->TransformPositionToOverlaySpace(target.get());
  mask->SetOptions(Color{0, 0, 0, darkness}, 0.25f, 0.15f);
  mask->SetBlockRaycasts(true);
  std::vector<SceneObject*> lit;
  // Without darkness nothing has to be lifted out of the mask but the tip's own content.
  if (darkness > 0) {
    lit.push_back(target.get());
    // Letters that are known already stay above the light.
    if (auto* row = target->GetAbove<LineWord>())
      for (auto& cell : row->cells)
        if (cell->isShown) lit.push_back(cell->object);
  }
  lit.push_back(content.get());
  mask->ShowOverlay(*this, lit);
  Vec2 at = content->transform.ToLocal(there.xy());
  // A word that goes down stays free, too.
  if (darkness > 0) at.y = std::min(at.y, content->transform.ToLocal(target->transform.WorldBounds().Min()).y + 66);
  // The pick takes the sideways offset as far as half the bubble's width, and the bubble moves
  // only by the rest. With room 300, a target at 100 leaves the bubble at 0, one at 350 shifts it
  // to 50.
  float room = bubble->transform.Size().x / 2, beside = std::clamp(at.x, -room, room);
  bubble->transform.SetLocalPosition({at.x - beside, at.y});
  pick->transform.SetLocalPosition({beside, pick->transform.LocalPosition().y});
}

void LightningTip::Close() { object->Get<WGWindow>()->CloseWindow(); }

void LightningTip::OpenWindow() {
  App::Title().ShowPaneMonolith(window, false);
  Close();
}

void LightningTip::Describe(Members<LightningTip>& m) {
  m.field("content", &LightningTip::content)
      .field("bubble", &LightningTip::bubble)
      .field("pick", &LightningTip::pick)
      .field("lightningButton", &LightningTip::lightningButton)
      .field("continueButton", &LightningTip::continueButton)
      .field("screenButton", &LightningTip::screenButton)
      .field("window", &LightningTip::window)
      .field("darkness", &LightningTip::darkness);
}
REGISTER(LightningTip, Component);

class WGLightningWordsFTUXFlyout : public WGWindow {};
REGISTER(WGLightningWordsFTUXFlyout, WGWindow);
class WGLightningLevelsFTUXFlyout : public WGWindow {};
REGISTER(WGLightningLevelsFTUXFlyout, WGWindow);
