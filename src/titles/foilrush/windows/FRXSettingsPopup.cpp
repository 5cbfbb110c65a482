#include "core/app/App.h"
#include "engine/interface/Text.h"
#include "phone/DeviceIdPlugin.h"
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
        .handler("OnClick_Support", &P::OnClick_Support)
        .handler("OnClick_Quit", &P::OnClick_Quit);
  }

 private:
  void Created() override {
    WGWindow::Created();
    versionInfo->text = DeviceIdPlugin::GetClientVersion();
    supportIdText->text = App::Player().support;
  }

  void OnClick_Support() { HelpshiftPlugin::ShowFAQs(); }
  void OnClick_Quit() { App::Quit(); }

  Ref<Text> versionInfo, supportIdText;
};
REGISTER(FRXSettingsPopup, WGWindow);
