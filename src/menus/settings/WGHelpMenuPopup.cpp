#include "core/app/App.h"
#include "device/Device.h"
#include "device/DeviceIdPlugin.h"
#include "engine/interface/Text.h"
#include "phone/LegalPages.h"
#include "player/Player.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindowManager.h"

// What the studio's support wants to know, and what the studio promises.
class WGHelpMenuPopup : public WGWindow {
 public:
  static void Describe(Members<WGHelpMenuPopup>& m) {
    m.field("versionText", &WGHelpMenuPopup::versionText)
        .field("supportIDText", &WGHelpMenuPopup::supportIDText)
        .field("privacyButton", &WGHelpMenuPopup::privacyButton);
  }

 private:
  void Created() override {
    WGWindow::Created();
    versionText->text = DeviceIdPlugin::GetClientVersion();
    supportIDText->text = App::Player().support;
    privacyButton->onConnectionClick = {this, &WGHelpMenuPopup::OnClick_Privacy};
  }

  void OnClick_Privacy(bool connected) {
    if (connected)
      LegalPages::OpenPrivacyPolicy();
    else
      GiveWayTo(WGMessagePopup::ShowInternetRequired());
  }

  Ref<Text> versionText, supportIDText;
  Ref<PaneNetworkedButton> privacyButton;
};
REGISTER(WGHelpMenuPopup, WGWindow);
