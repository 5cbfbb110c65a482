#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "player/Player.h"
#include "ui/windows/DuePopup.h"

// Holds back all scenes until the player has agreed to the terms, where that has to be asked.
class UserConsentManager : public Component {
  void Start() override { NotificationCenter::PostNotification(this, "UnlockSceneLoading"); }
};

static const DuePopup consent(PopupTurn::Consent, "WGUserConsentPopup",
                              [] { return App::Player().Properties().ShouldShowGdprConsent(); });
REGISTER(UserConsentManager, Component);
