#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "engine/controls/Button.h"
#include "net/ServerHandler.h"
#include "phone/LegalPages.h"
#include "player/Player.h"
#include "ui/windows/WGWindow.h"

// Asks for the player's consent to the terms: in the first scene, where there are no other windows, or in the lobby.
class WGUserConsentPopup : public WGWindow {
 public:
  static void Describe(Members<WGUserConsentPopup>& m) {
    m.field("Button_Continue", &WGUserConsentPopup::continueButton)
        .field("Button_TermsOfService", &WGUserConsentPopup::termsButton)
        .field("Button_PrivacyPolicy", &WGUserConsentPopup::privacyButton);
  }

 private:
  void Created() override {
    WGWindow::Created();
    continueButton->clicked.Add(this, &WGUserConsentPopup::OnClick_Continue);
    termsButton->clicked.Add(&LegalPages::OpenTerms);
    privacyButton->clicked.Add(&LegalPages::OpenPrivacyPolicy);
  }

  void OnClick_Continue() {
    App::Player().Properties().gdprConsent = true;
    App::Player().Properties().Save();
    if (ServerHandler* server = ServerHandler::Instance()) server->RequestDataFlush(true);
    CloseWindow();
    NotificationCenter::PostNotification(this, "GDPRConsented");
  }

  Ref<Button> continueButton, termsButton, privacyButton;
};
REGISTER(WGUserConsentPopup, WGWindow);
