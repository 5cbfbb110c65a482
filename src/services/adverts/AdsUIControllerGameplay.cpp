#include "services/adverts/AdsUIControllerGameplay.h"

#include <cmath>

#include "engine/interface/Canvas.h"
#include "services/adverts/AdsUIController.h"
#include "services/adverts/ApplovinMaxPlugin.h"

namespace {
Ref<AdsUIControllerGameplay> present;

SceneObject* Group(Ref<SceneObject> AdsUIControllerGameplay::*group) {
  return present ? (present.get()->*group).get() : nullptr;
}
}  // namespace

void AdsUIControllerGameplay::Created() { present = this; }

float AdsUIController::GetBannerAdHeight() {
  ApplovinMaxPlugin* service = ApplovinMaxPlugin::Instance();
  Canvas* canvas = present && service && service->IsBannerShown() ? Canvas::Above(present->object) : nullptr;
  return canvas ? std::floor(canvas->Root()->transform().Size().y * ApplovinMaxPlugin::bannerHeight) : 0;
}

SceneObject* AdsUIController::HintButtonGroup() { return Group(&AdsUIControllerGameplay::hintButtonGroup); }
SceneObject* AdsUIController::MegaHintButtonGroup() { return Group(&AdsUIControllerGameplay::megaHintButtonGroup); }
SceneObject* AdsUIController::PickerHintButtonGroup() { return Group(&AdsUIControllerGameplay::pickerHintButtonGroup); }

void AdsUIControllerGameplay::Describe(Members<AdsUIControllerGameplay>& m) {
  m.field("hintButtonGroup", &AdsUIControllerGameplay::hintButtonGroup)
      .field("megaHintButtonGroup", &AdsUIControllerGameplay::megaHintButtonGroup)
      .field("pickerHintButtonGroup", &AdsUIControllerGameplay::pickerHintButtonGroup);
}
REGISTER(AdsUIControllerGameplay, Component);
