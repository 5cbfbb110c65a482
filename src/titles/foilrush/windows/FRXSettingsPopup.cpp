#include "core/app/App.h"
#include "device/DeviceIdPlugin.h"
#include "engine/interface/Text.h"
#include "phone/HelpshiftPlugin.h"
#include "player/Player.h"
#include "ui/windows/WGWindow.h"

// Sound and music, the rules, help, and the way out.
class FRXSettingsPopup : public WGWindow {
 public:
  static void Describe(Members<FRXSettingsPopup>& m) {
    using P = FRXSettingsPopup;
    m.field("versionInfo", &P::versionInfo)
        .field("supportIdText", &P::supportIdText)
        .field("rulesPopup", &P::rulesPopup)
        .handler("OnClick_Rules", &P::OnClick_Rules)
        .handler("OnClick_CloseRules", &P::OnClick_CloseRules)
        .handler("OnClick_Support", &P::OnClick_Support)
        .handler("OnClick_Quit", &P::OnClick_Quit);
  }

 private:
  void Created() override {
    WGWindow::Created();
    versionInfo->text = DeviceIdPlugin::GetClientVersion();
    supportIdText->text = App::Player().support;
  }

  void OnClick_Rules() { rulesPopup->SetActive(true); }
  void OnClick_CloseRules() { rulesPopup->SetActive(false); }
  void OnClick_Support() { HelpshiftPlugin::ShowFAQs(); }
  void OnClick_Quit() { App::Quit(); }

  Ref<Text> versionInfo, supportIdText;
  Ref<SceneObject> rulesPopup;
};
REGISTER(FRXSettingsPopup, WGWindow);
