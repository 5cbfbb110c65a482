#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchaseProxy.h"
#include "engine/values/Format.h"
#include "levels/LevelScene.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"
#include "ui/featuremenu/WGFeatureMenu.h"

// The menu of titles that have few features: a tile for each one that is open, in rows.
class WGMenuPopup : public WGFeatureMenu {
 public:
  static void Describe(Members<WGMenuPopup>& m) {
    m.field("bannerText", &WGMenuPopup::bannerText)
        .field("libraryButton", &WGMenuPopup::libraryButton)
        .handler("OnClickLibrary", &WGMenuPopup::OnClickLibrary)
        .handler("OnClickStore", &WGMenuPopup::OnClickStore);
  }

 private:
  void Enabled() override {
    WGFeatureMenu::Enabled();
    libraryButton->SetActive(App::Title().SupportsLibrary() && TheLibraryLogic::LifetimeBooksEarned() > 0);
    bannerText->text = FormatText(App::GetGameEcon().TitleFormat(),
                                  SceneDictator::IsInGameScene() ? Localization::Localize("paused_upper", "PAUSED")
                                                                 : Localization::Localize("menu_upper", "MENU"));
  }
  bool Shows(MenuPlace place, const FeatureMenuItemConfig& feature) const override {
    constexpr MenuPlace shown[] = {MenuPlace::DailyChallenge, MenuPlace::Categories, MenuPlace::BookRewards,
                                   MenuPlace::Difficulty, MenuPlace::AdControl};
    return feature.enabled && std::ranges::count(shown, place);
  }
  void OnClickLibrary() {
    AmplitudePluginHelper::lastFeatureAccessPoint = LevelScene::isDaily ? "library_dcpause_library_button"
                                                    : SceneDictator::IsInGameScene()
                                                        ? "library_gameplaypause_library_button"
                                                        : "library_lobbymenu_library_button";
    TheLibraryUI::ShowTheLibrary();
  }
  void OnClickStore() {
    PurchaseProxy::SetPurchasePoint(SceneDictator::IsInGameScene() ? TrackerPurchasePoints::Pause_Store
                                                                   : TrackerPurchasePoints::Settings_Store);
    OpenInPlace("WGStoreProxy");
  }

  Ref<Text> bannerText;
  Ref<SceneObject> libraryButton;
};
REGISTER(WGMenuPopup, WGFeatureMenu);
