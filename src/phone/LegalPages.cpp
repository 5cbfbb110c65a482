#include "phone/LegalPages.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/MetaGameBehavior.h"
#include "device/Device.h"
#include "net/JsonApiRequester.h"

// A page without a host of its own stands on the game server; a game without one sends to the title's site.
static void Open(const std::string& page) {
  if (!page.starts_with('/')) return Device::OpenAddress(page);
  const std::string& server = App::ApiRequester().ServerURL();
  Device::OpenAddress((server.empty() ? "https://" + App::Configuration().appConfig.domainName : server) + page +
                      "?language=" + App::Title().GetCurrentLanguage());
}

void LegalPages::OpenTerms() { Open(App::Configuration().gameConfig.termsOfServiceURL); }
void LegalPages::OpenPrivacyPolicy() { Open(App::Configuration().gameConfig.privacyPolicyUrl); }
