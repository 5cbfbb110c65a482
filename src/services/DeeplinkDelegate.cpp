/*
 * Lives on across scenes and, 0.1 seconds after its start, tells the Bootstrapper object that no
 * deeplink minigame is wanted, if that object exists.
 */
#include "services/DeeplinkDelegate.h"

void DeeplinkDelegate::InitMonoSingleton() { object->Survive(); }

void DeeplinkDelegate::Start() { CallLater("DoDeeplinkLogic", 0.1f); }

void DeeplinkDelegate::DoDeeplinkLogic() {
  if (SceneObject* bootstrapper = Objects::Find("Bootstrapper")) bootstrapper->Send("HandleNoDeeplinkMinigame");
}

void DeeplinkDelegate::Describe(Members<DeeplinkDelegate>& m) {
  m.handler("DoDeeplinkLogic", &DeeplinkDelegate::DoDeeplinkLogic);
}

REGISTER(DeeplinkDelegate, Component);
