#include "events/lightning/LightningUIController.h"

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "events/EventToast.h"
#include "events/lightning/LightningTip.h"

SceneObject& LightningUIController::Show(LightningHandler& lightning, SceneObject& struck) {
  DestroyLightningEffects();
  shown = charge->Instantiate(&struck, true);
  shown->SetSiblingIndex(0);  // behind the letters
  countdown->Show(lightning, {this, &LightningUIController::DestroyLightningEffects});
  return *shown;
}

void LightningUIController::DestroyLightningEffects() {
  if (shown) shown->Destroy();
}

// The letters of the word before land first.
Routine LightningUIController::Announce(const LightningHandler& lightning, const char* tip, SceneObject* target,
                                        Phrase line) {
  WGSoundController::Play("LightningSoundEffect");
  Ref<const LightningHandler> handler = &lightning;
  Ref<SceneObject> speaksOf = target;
  co_await Seconds{0.8f};
  if (!handler || !speaksOf || handler->SecondsLeft() <= 0) co_return;
  if (!tip)
    EventToast::Show(*handler, Localization::Localize("lightning_strikes_exc", "Lightning strikes!"), line.Localized(),
                     0);
  else if (Component* window = App::Title().ShowPaneMonolith(tip, false))
    window->object->Get<LightningTip>()->target = speaksOf;
}

void LightningUIController::Describe(Members<LightningUIController>& m) {
  m.field("countdown", &LightningUIController::countdown)
      .field("charge", &LightningUIController::charge)
      .field("sparks", &LightningUIController::sparks);
}
REGISTER(LightningUIController, Component);
