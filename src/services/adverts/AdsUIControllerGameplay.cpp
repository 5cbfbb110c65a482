#include "services/adverts/AdsUIControllerGameplay.h"

#include <cmath>

#include "core/NotificationCenter.h"
#include "engine/interface/Canvas.h"
#include "events/WordGameEventsController.h"
#include "offers/WGStarterPackController.h"
#include "services/adverts/AdsUIController.h"
#include "services/adverts/ApplovinMaxPlugin.h"

namespace {
Ref<AdsUIControllerGameplay> present;

SceneObject* Group(Ref<SceneObject> AdsUIControllerGameplay::*group) {
  return present ? (present.get()->*group).get() : nullptr;
}
}  // namespace

void AdsUIControllerGameplay::Created() {
  present = this;
  for (const char* name : {"OnGameEventControllerUpdate", "OnGameEventHandlerProgress"})
    NotificationCenter::AddObserver(this, name);
}

void AdsUIControllerGameplay::Refresh() {
  if (present) present->ToggleButtons();
}

// The starter pack borrows the place of free coins, a live event that of the last button.
void AdsUIControllerGameplay::ToggleButtons() {
  if (incentivizedButton)
    incentivizedButton->SetActive(AdsUIController::VideoAdsAllowed() && !WGStarterPackController::FeatureRelevant());
  auto* events = WordGameEventsController::EventsEnabled() ? WordGameEventsController::Instance() : nullptr;
  bool isFree = !events || !events->GetGameSceneOrderedEventHandler();
  if (removeAdsButton) removeAdsButton->SetActive(isFree && AdsManager::ShowAdsControlButtons(false));
}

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
      .field("incentivizedButton", &AdsUIControllerGameplay::incentivizedButton)
      .field("removeAdsButton", &AdsUIControllerGameplay::removeAdsButton)
      .handler("OnGameEventControllerUpdate", &AdsUIControllerGameplay::ToggleButtons)
      .handler("OnGameEventHandlerProgress", &AdsUIControllerGameplay::ToggleButtons)
      .field("megaHintButtonGroup", &AdsUIControllerGameplay::megaHintButtonGroup)
      .field("pickerHintButtonGroup", &AdsUIControllerGameplay::pickerHintButtonGroup);
}
REGISTER(AdsUIControllerGameplay, Component);
