#include "events/lightning/LightningWordsUIController.h"

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/values/Random.h"
#include "events/EventToast.h"
#include "events/lightning/LightningTip.h"

void LightningWordsUIController::InitMonoSingleton() {
  countdown->onOver = {this, &LightningWordsUIController::DestroyLightningEffects};
}

// Behind the letters, and in fractions of the row, so that it follows when the board gets another size.
void LightningWordsUIController::ApplyLightningEffects(LightningHandler& lightning, const LineWord& row) {
  DestroyLightningEffects();
  shown = charge->Instantiate(row.object, true);
  shown->SetSiblingIndex(0);
  for (auto& cell : row.cells) {
    Transform& light = cellCharge->Instantiate(shown.get(), true)->transform;
    float from = (cell->transform().AnchoredPosition().x - row.cellSize / 2) / row.lineWidth;
    light.SetAnchors({from, 0}, {from + row.cellSize / row.lineWidth, 1});
  }
  countdown->Show(lightning);
}

// The letters of the word before land first.
Routine LightningWordsUIController::Strike(const LightningHandler& lightning, bool isFTUX) {
  WGSoundController::Play("LightningSoundEffect");
  Ref<const LightningHandler> handler = &lightning;
  co_await Seconds{0.8f};
  if (!handler || !shown) co_return;
  if (isFTUX) {
    if (auto* tip = App::Title().ShowPaneMonolith<WGLightningWordsFTUXFlyout>(false)) tip->target = shown;
    co_return;
  }
  EventToast::Show(*handler, Localization::Localize("lightning_strikes_exc", "Lightning strikes!"),
                   Localization::Localize("lightning_word_toast", "Find the word that flashes"), 0);
}

void LightningWordsUIController::UpdateEventButton() { sparks->Play(); }

void LightningWordsUIController::DestroyLightningEffects() {
  if (shown) shown->Destroy();
}

void LightningWordsUIController::Describe(Members<LightningWordsUIController>& m) {
  m.field("countdown", &LightningWordsUIController::countdown)
      .field("charge", &LightningWordsUIController::charge)
      .field("cellCharge", &LightningWordsUIController::cellCharge)
      .field("sparks", &LightningWordsUIController::sparks);
}
REGISTER(LightningWordsUIController, Component);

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
