/*
 * Passes the player's identity, properties, payments and events on to product analytics. An event
 * has to get past the switches in the device store first; then its properties are filled up in
 * place, and the user's properties are sent before the event itself.
 */
#include "tracking/services/AmplitudePlugin.h"

#include "core/app/App.h"
#include "core/titles/MetaGameBehavior.h"
#include "device/Analytics.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "tracking/AmplitudePluginHelper.h"

AmplitudePlugin::AmplitudePlugin(const std::string& apiKey, const std::string& deviceId) {
  ProductAnalytics::Start(apiKey, deviceId);
  initialized = true;
}

void AmplitudePlugin::Identify(const std::string& id) { ProductAnalytics::SetUser(id); }

void AmplitudePlugin::PeopleProperty(const std::string& name, const Json& value) {
  ProductAnalytics::SetUserProperties(Json::Object({{name, value}}));
}

void AmplitudePlugin::TrackCharge(const Decimal& dollars, const Json& properties) {
  ProductAnalytics::LogRevenue(properties["product_id"].ToText(), 1, static_cast<double>(dollars));
}

bool AmplitudePlugin::TrackingEnabled(const std::string& event) {
  Json switches;
  Json::Parse(Store::GetText("amplitude"), switches);
  // Only the text "false", in upper or lower case, switches something off, so other values leave
  // it on.
  auto isOff = [&](const std::string& key) { return Strings::Lower(switches[key].ToText()) == "false"; };
  // One switch is enough: "Level Complete" is held back by "level_complete" even while "enabled"
  // is "true".
  return !isOff("enabled") && !isOff(Key(event));
}

void AmplitudePlugin::TrackEvent(const std::string& event, Json& properties) {
  if (!TrackingEnabled(event)) return;
  AddLevelAndCoins(properties);
  App::Title().AppendCommonEventProperties(properties);
  ProductAnalytics::SetUserProperties(AmplitudePluginHelper::GetUserProperties(event));
  ProductAnalytics::Log(event, properties);
  isEventTrackingWorking = true;
}
