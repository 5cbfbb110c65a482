#include "services/links/DeeplinkDelegate.h"

#include "core/scenes/Bootstrapper.h"

void DeeplinkDelegate::InitMonoSingleton() { object->Survive(); }

void DeeplinkDelegate::Start() { CallLater("DoDeeplinkLogic", 0.1f); }

void DeeplinkDelegate::DoDeeplinkLogic() {
  if (Bootstrapper* bootstrapper = Bootstrapper::Instance()) bootstrapper->HandleNoDeeplinkMinigame();
}

void DeeplinkDelegate::Describe(Members<DeeplinkDelegate>& m) {
  m.handler("DoDeeplinkLogic", &DeeplinkDelegate::DoDeeplinkLogic);
}

REGISTER(DeeplinkDelegate, Component);
