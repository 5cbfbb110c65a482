/*
 * Switches the advert buttons of a level and measures the banner so that layouts can end above it.
 * The instance created last is kept in a reference of this file, through which static callers
 * reach it. Its buttons are worked out again on start, on Refresh and on two notifications about
 * live events. AboveBanner, apart from that, fits its insets whenever adverts are toggled or its
 * own size changes.
 */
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
// Handed over while the program loads, when there need be no level yet; that is why Refresh tests
// the reference first.
const StarterPackChecked makesRoom(&AdsUIControllerGameplay::Refresh);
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
  // With events switched off the pointer is null and the place counts as free.
  bool isFree = !events || !events->GetGameSceneOrderedEventHandler();
  if (removeAdsButton) removeAdsButton->SetActive(isFree && AdsManager::ShowAdsControlButtons(false));
}

float AdsUIController::GetBannerAdHeight() {
  ApplovinMaxPlugin* service = ApplovinMaxPlugin::Instance();
  // Without a level, a service, a shown banner or a canvas the height is 0. Otherwise it is
  // rounded down to a whole unit: a root 1920 high gives 176.64, so 176.
  Canvas* canvas = present && service && service->IsBannerShown() ? Canvas::Above(present->object) : nullptr;
  return canvas ? std::floor(canvas->Root()->transform().Size().y * ApplovinMaxPlugin::bannerHeight) : 0;
}

// Its object ends above the strip, which comes and goes.
class AboveBanner : public Component {
  void Start() override {
    AdsUIController::onAdToggled.Add(this, &AboveBanner::Fit);
    // The banner may already be up, and its coming would not be told again.
    Fit();
  }
  void SizeChanged() override { Fit(); }
  void Fit() { transform().SetInsets({0, AdsUIController::GetBannerAdHeight()}, {0, 0}); }
};
REGISTER(AboveBanner, Component);

void AdsUIControllerGameplay::Describe(Members<AdsUIControllerGameplay>& m) {
  m.field("incentivizedButton", &AdsUIControllerGameplay::incentivizedButton)
      .field("removeAdsButton", &AdsUIControllerGameplay::removeAdsButton)
      .handler("OnGameEventControllerUpdate", &AdsUIControllerGameplay::ToggleButtons)
      .handler("OnGameEventHandlerProgress", &AdsUIControllerGameplay::ToggleButtons);
}
REGISTER(AdsUIControllerGameplay, Component);
