/*
 * Reports payments and milestone events to the attribution service, which knows an event by a
 * token. The constructor drops entries without a real token and starts the service; after that an
 * event is looked up under its Key form, and one that has no token is only logged. Both ways of
 * sending set the flag that ErrorMessage and IsWorking read.
 */
#include "tracking/services/AdjustTracking.h"

#include "core/config/CompanyDevices.h"
#include "device/AdjustPlugin.h"
#include "device/DeviceProperties.h"
#include "engine/log/Log.h"
#include "engine/net/Http.h"
#include "tracking/Events.h"

AdjustTracking::AdjustTracking(const std::string& appToken, Tokens tokens) : eventTokens(std::move(tokens)) {
  // So stand those of which nobody has told the service yet.
  std::erase_if(eventTokens, [](auto& entry) { return entry.second.empty() || entry.second == "token"; });
  Attribution::Start(appToken, CompanyDevices::Instance().CompanyDevice(),
                     [](const Attribution::Source& source) { AdjustPlugin::attribution = source; });
  initialized = true;
}

void AdjustTracking::TrackCharge(const Decimal& dollars, const Json& /*properties*/) {
  Attribution::SendRevenue(eventTokens[Events::REVENUE_IAP], static_cast<double>(dollars), "USD");
  isEventTrackingWorking = true;
}

void AdjustTracking::TrackEvent(const std::string& event, Json& /*properties*/) {
  // The lookup uses Key's form, so "Level Up" needs a token filed under "level_up".
  auto token = eventTokens.find(Key(event));
  if (token == eventTokens.end()) return Log::Info(Key(event) + " has no token for Adjust, not tracking.");
  // The brand is the first word of the model; without a space, find gives npos and the whole model
  // is taken.
  std::string model = DeviceProperties::DeviceModel(), brand = model.substr(0, model.find(' '));
  Attribution::Send(token->second,
                    Json::Object({{"brand", brand.empty() ? "mobile" : brand}, {"model", UrlEscape(model)}}));
  isEventTrackingWorking = true;
}
