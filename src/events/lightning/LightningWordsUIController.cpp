#include "events/lightning/LightningWordsUIController.h"

#include "engine/motion/Fades.h"
#include "engine/values/Random.h"

// All in fractions of the row, so that it follows when the board gets another size.
SceneObject& LightningWordsUIController::ApplyLightningEffects(LightningHandler& lightning, const LineWord& row) {
  SceneObject& shown = Show(lightning, *row.object);
  for (auto& cell : row.cells) {
    Transform& light = cellCharge->Instantiate(&shown, true)->transform;
    float from = (cell->transform().AnchoredPosition().x - row.cellSize / 2) / row.lineWidth;
    light.SetAnchors({from, 0}, {from + row.cellSize / row.lineWidth, 1});
  }
  return shown;
}

void LightningWordsUIController::Strike(LightningHandler& lightning, const LineWord& row, bool isFTUX) {
  SceneObject& shown = ApplyLightningEffects(lightning, row);
  Announce(lightning, isFTUX ? "WGLightningWordsFTUXFlyout" : nullptr, &shown,
           Phrase{"lightning_word_toast", "Find the word that flashes"});
}

void LightningWordsUIController::Describe(Members<LightningWordsUIController>& m) {
  m.field("cellCharge", &LightningWordsUIController::cellCharge);
}
REGISTER(LightningWordsUIController, LightningUIController);

// The light in one letter's box. The boxes of a row flash out of step, and then only shine.
class LightningWordEffects : public Component {
  void Enabled() override { Flash(); }
  Routine Flash() {
    static Random chance{1};
    auto* light = object->Get<Image>();
    light->color = Color{1, 1, 1, 0};
    co_await Seconds{chance.Range(0.f, 0.2f)};
    co_await FadeTo(Ref<Graphic>(light), 1, 0.06f);
    FadeTo(Ref<Graphic>(light), 0.75f, 0.5f);
  }
};
REGISTER(LightningWordEffects, Component);
