#include "events/lightning/LightningWordsUIController.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/values/Random.h"
#include "play/board/WordRegion.h"

namespace {
// Where it stands among the board's children.
size_t FirstRow() {
  size_t first = std::numeric_limits<size_t>::max();
  for (auto& row : WordRegion::Instance()->GetLines()) first = std::min(first, row->object->SiblingIndex());
  return first;
}
}  // namespace

// All in fractions of the row, so that it follows when the board gets another size.
SceneObject& LightningWordsUIController::ApplyLightningEffects(LightningHandler& lightning, const LineWord& row) {
  // Behind the rows that cross it, or the light would hide the letters that they share.
  if (App::Gameplay().IsCrossword()) row.object->SetSiblingIndex(FirstRow());
  SceneObject& shown = Show(lightning, *row.object);
  const float cell = row.cellSize / row.lineWidth, step = cell * (1 + LineWord::Gap());
  for (size_t i = 0; i < row.cells.size(); i++) {
    const float from = step * static_cast<float>(i), to = from + cell;
    Transform& light = cellCharge->Instantiate(&shown, true)->transform;
    row.isDown ? light.SetAnchors({0, 1 - to}, {1, 1 - from}) : light.SetAnchors({from, 0}, {to, 1});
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
