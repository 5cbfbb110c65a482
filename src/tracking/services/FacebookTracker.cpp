/*
 * Reports events and purchases to the social network. An event goes out under the network's name
 * for it, or under its own if the table has none, with level and coins added where they are
 * missing.
 */
#include "tracking/services/FacebookTracker.h"

#include "core/app/App.h"
#include "core/titles/MetaGameBehavior.h"
#include "device/Analytics.h"
#include "player/Player.h"
#include "tracking/Events.h"

// The network has names of its own for some events.
static std::string NameFor(const std::string& event) {
  // The launch is renamed only when it comes with "FB" before its name; without that it keeps the
  // name it has.
  static const std::map<std::string, std::string> names = {
      {std::string("FB") + Events::APP_LAUNCHED, "fb_mobile_activate_app"},
      {Events::CURRENT_LEVEL, "fb_mobile_level_achieved"},
      {Events::PURCHASE_INTENT, "fb_mobile_initiated_checkout"},
      {Events::BUY_BUTTON, "fb_mobile_custom_buy_button"},
      {Events::GAME_INITIATED_FTUX, "fb_mobile_custom_game_initiated_ftux"}};
  auto known = names.find(event);
  return known == names.end() ? event : known->second;
}

void FacebookTracker::TrackEvent(const std::string& event, Json& properties) {
  // The level is sent a second time as "fb_level", and the event's own "Level" stays.
  if (event == Events::CURRENT_LEVEL && properties.Has("Level")) properties.Set("fb_level", properties["Level"]);
  AddLevelAndCoins(properties);
  SocialEvents::Log(NameFor(event), properties);
  isEventTrackingWorking = true;
}

void FacebookTracker::TrackCharge(const Decimal& dollars, const Json& properties) {
  const Json& purchase = properties["Purchase_Info"];
  // Without purchase details the sum is still logged, with no properties.
  SocialEvents::LogPurchase(
      static_cast<double>(dollars), "USD",
      purchase.IsNull() ? Json::Object() : Json::Object({{"packagename", purchase["product_id"]}}));
}
