#include "engine/objects/SceneObject.h"
#include "offers/WGStarterPackController.h"
#include "offers/bundles/LimitedTimeBundlesManager.h"

// A tag on the way to the store while there is something on sale.
class WGToggleSaleBanner : public Component {
 public:
  static void Describe(Members<WGToggleSaleBanner>& m) { m.field("banner", &WGToggleSaleBanner::banner); }

 private:
  void Enabled() override { Watch(); }
  Routine Watch() {
    while (true) {
      banner->SetActive(WGStarterPackController::FeatureRelevant() || LimitedTimeBundlesManager::HaveBundlesToShow());
      co_await RealSeconds{3};
    }
  }

  Ref<SceneObject> banner;
};
REGISTER(WGToggleSaleBanner, Component);
