#include "services/adverts/AdsUIControllerGameplay.h"

#include "services/adverts/AdsUIController.h"

namespace {
Ref<AdsUIControllerGameplay> present;

SceneObject* Group(Ref<SceneObject> AdsUIControllerGameplay::*group) {
  return present ? (present.get()->*group).get() : nullptr;
}
}  // namespace

void AdsUIControllerGameplay::Created() { present = this; }

SceneObject* AdsUIController::HintButtonGroup() { return Group(&AdsUIControllerGameplay::hintButtonGroup); }
SceneObject* AdsUIController::MegaHintButtonGroup() { return Group(&AdsUIControllerGameplay::megaHintButtonGroup); }
SceneObject* AdsUIController::PickerHintButtonGroup() { return Group(&AdsUIControllerGameplay::pickerHintButtonGroup); }

void AdsUIControllerGameplay::Describe(Members<AdsUIControllerGameplay>& m) {
  m.field("hintButtonGroup", &AdsUIControllerGameplay::hintButtonGroup)
      .field("megaHintButtonGroup", &AdsUIControllerGameplay::megaHintButtonGroup)
      .field("pickerHintButtonGroup", &AdsUIControllerGameplay::pickerHintButtonGroup);
}
REGISTER(AdsUIControllerGameplay, Component);
