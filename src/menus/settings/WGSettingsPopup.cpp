#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "economy/GameEcon.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "services/adverts/WGAdsControlPopup.h"
#include "services/requests/WGReviewManager.h"
#include "ui/Localization.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/windows/WGWindowManager.h"

// All settings in one window, for titles without a menu. In a level it is the pause.
class WGSettingsPopup : public WGWindow {
 public:
  static void Describe(Members<WGSettingsPopup>& m) {
    m.field("titleText", &WGSettingsPopup::titleText)
        .field("version_info", &WGSettingsPopup::versionInfo)
        .field("supportId_text", &WGSettingsPopup::supportIdText)
        .field("homeButton", &WGSettingsPopup::homeButton)
        .field("quitButton", &WGSettingsPopup::quitButton)
        .field("languageButton", &WGSettingsPopup::languageButton)
        .field("rateButton", &WGSettingsPopup::rateButton)
        .field("noAdsButton", &WGSettingsPopup::noAdsButton)
        .handler("OnClickNoAds", &WGSettingsPopup::OnClickNoAds)
        .handler("OnClickHome", &WGSettingsPopup::OnClickHome)
        .handler("OnClickQuit", &WGSettingsPopup::OnClickQuit);
  }

 private:
  void Created() override {
    WGWindow::Created();
    bool pauses = SceneDictator::IsInGameScene();
    titleText->text =
        FormatText(App::GetGameEcon().TitleFormat(), pauses ? Localization::Localize("paused_upper", "PAUSED")
                                                            : Localization::Localize("settings_upper", "SETTINGS"));
    homeButton->SetActive(pauses);
    quitButton->SetActive(!pauses);
    languageButton->SetActive(App::Title().SupportsSpanish());
    noAdsButton->SetActive(AdsManager::ShowAdsControlButtons(true));
    rateButton->interactable = WGReviewManager::CanShow();
    versionInfo->text = DeviceIdPlugin::GetClientVersion();
    supportIdText->text = App::Player().support;
  }

  void OnClickHome() {
    App::Title().OnClickHome();
    CloseWindow();
  }
  void OnClickNoAds() { GiveWayTo(WGAdsControlPopup::OpenFromMenu()); }
  void OnClickQuit() { App::Quit(); }

  Ref<Text> titleText, versionInfo, supportIdText;
  Ref<SceneObject> homeButton, quitButton, languageButton, noAdsButton;
  Ref<Button> rateButton;
};
REGISTER(WGSettingsPopup, WGWindow);

static const PopupAction opens(WGConnectionlessType::SETTINGS,
                               [] { App::Title().ShowPaneMonolith("WGSettingsPopup", false); });
