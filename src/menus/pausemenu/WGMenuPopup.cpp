#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchaseProxy.h"
#include "engine/values/Format.h"
#include "menus/featuremenu/WGFeatureMenu.h"
#include "ui/Localization.h"

// The menu of titles that have few features: a tile for each one that is open, in rows.
class WGMenuPopup : public WGFeatureMenu {
 public:
  static void Describe(Members<WGMenuPopup>& m) {
    m.field("bannerText", &WGMenuPopup::bannerText).handler("OnClickStore", &WGMenuPopup::OnClickStore);
  }

 private:
  void Enabled() override {
    WGFeatureMenu::Enabled();
    bannerText->text = FormatText(App::GetGameEcon().TitleFormat(),
                                  SceneDictator::IsInGameScene() ? Localization::Localize("paused_upper", "PAUSED")
                                                                 : Localization::Localize("menu_upper", "MENU"));
  }
  bool Shows(MenuPlace place, const FeatureMenuItemConfig& feature) const override {
    constexpr MenuPlace shown[] = {MenuPlace::DailyChallenge, MenuPlace::Categories, MenuPlace::BookRewards,
                                   MenuPlace::Difficulty, MenuPlace::AdControl};
    return feature.enabled && std::ranges::count(shown, place);
  }
  void OnClickStore() {
    PurchaseProxy::SetPurchasePoint(SceneDictator::IsInGameScene() ? TrackerPurchasePoints::Pause_Store
                                                                   : TrackerPurchasePoints::Settings_Store);
    OpenInPlace("WGStoreProxy");
  }

  Ref<Text> bannerText;
};
REGISTER(WGMenuPopup, WGFeatureMenu);
