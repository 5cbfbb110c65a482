/*
 * Builds the page of general tools: tracking, slow network, level generation, memory pressure,
 * notifications and made-up awards. The network switch and the typed word change static settings
 * of other classes, while the rest call on other objects to start work or send requests. The level
 * word is kept to one title, and awards need a server handler.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/config/CompanyDevices.h"
#include "debug/DebugPanelInstantiator.h"
#include "engine/values/Random.h"
#include "levels/QLDataParser.h"
#include "net/JsonApiRequester.h"
#include "net/NetworkThreadingHandler.h"
#include "net/ServerHandler.h"
#include "player/Player.h"

namespace {
// Guards both reading and setting of the level word, so other titles show nothing and store
// nothing.
bool MakesLevels() { return App::Game() == WordGames::Quillora; }

void OnReminderSent(const Json& reply) {
  // Only a reply without a true success is logged; a good one passes silently.
  if (!reply["success"].AsBool()) Log::Info("hack for remote notifications failed");
}

void FakeAward(const char* kind) {
  // A random fraction serves as id, so repeated awards are very unlikely to share one. The amount
  // is 200 whatever the kind.
  if (ServerHandler* server = ServerHandler::Instance())
    server->HackAnAward({.id = Json(Random::Shared().Fraction()).ToText(), .kind = kind, .amount = 200});
}

const DebugPage generalPage("General", [](DebugEntries& entries) {
  // The handler ignores the state asked for and just calls SwitchDevice; the state shown comes
  // from TrackingAllowed.
  entries.Group("Track As WhiteListed", 20).Switch("Tracking", CompanyDevices::TrackingAllowed, [](bool) {
    CompanyDevices::SwitchDevice();
  });
  entries.Group("Device Internet", 21)
      .Switch(
          "Toggle Slow Internet", [] { return NetworkThreadingHandler::hackThrottle; },
          [](bool slow) { NetworkThreadingHandler::hackThrottle = slow; });

  entries.Group("Level Gen", 22)
      .Type(
          "Set Level Word", [] { return MakesLevels() ? QLDataParser::desiredLevelWord : ""; },
          [](const std::string& word) -> std::string {
            if (!MakesLevels()) return "";
            QLDataParser::desiredLevelWord = word;
            return "Set level gen to " + word;
          });

  entries.Group("Memory Bloat", 30).Press("!CRASH!", [] {
    DebugPanelInstantiator::Instance()->StartBloatTheMemory();
    return "BLOATING...";
  });

  entries.Group("Push Notifications", 40).Press("SendRemoteNotification", [] {
    Json body =
        Json::Object({{"valid", App::Configuration().appConfig.automationMarker}, {"support", App::Player().support}});
    App::ApiRequester().DoPost("/api/hacks/remote_notifications", body, {OnReminderSent});
  });
  entries.Press("SendAllLocalNotifications", DebugPanelInstantiator::StartSendingAllNofis);

  entries.Group("Awards", 50);
  entries.Press("Fake Credits Award (200)", [] { FakeAward("credits"); });
  entries.Press("Fake Gems Award (200)", [] { FakeAward("gems"); });
  entries.Press("Fake Level Award (200)", [] { FakeAward("level"); });
  entries.Press("Fake No Ads Award (200)", [] { FakeAward("no_ads"); });
});
}  // namespace
