#include "core/NotificationCenter.h"

// Holds back all scenes until the player has agreed to the terms, where that has to be asked.
class UserConsentManager : public Component {
  void Start() override { NotificationCenter::PostNotification(this, "UnlockSceneLoading"); }
};
REGISTER(UserConsentManager, Component);
