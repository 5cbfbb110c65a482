#include "services/links/DeeplinkContent.h"

#include <stdexcept>

#include "core/records/JsonDictionary.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Strings.h"

namespace {
// Values come as numbers or as texts alike; an empty one is none.
Decimal Number(const Json& json, const char* key, const Decimal& least, const Decimal& fallback = 0) {
  std::string text = json[key].ToText();
  Decimal value = fallback;
  if (!text.empty() && (!Decimal::Parse(text, value, true) || value < least || value > std::numeric_limits<int>::max()))
    throw std::invalid_argument(std::string(key) + " is " + text);
  return value;
}
int Whole(const Json& json, const char* key, int least, int fallback = 0) {
  return static_cast<int>(Number(json, key, least, fallback));
}
}  // namespace

DeeplinkContent::DeeplinkContent(const DeeplinkAction& action) {
  Json json;
  if (!Json::Parse(action.decodedAction, json) || !json.IsObject()) throw std::invalid_argument("it is no object");
  auto text = [&](const char* key) { return json[key].ToText(); };
  auto has = [&](const char* key) { return !text(key).empty(); };

  notificationType = has("notification_type") ? text("notification_type") : text("rpn");
  openUrl = text("url");
  inviteCode = text("a");
  scene = has("scene");
  miniGame = Whole(json, "mini_game", 0);
  hint = Whole(json, "hint", -1, -1) != -1;
  dailyChallenge = has("daily_challenge");
  challengeFriend = json["challenge_friend"];
  if (Decimal coins = Number(json, "credits", 0); coins > 0) currentRewards.push_back({{"credits", coins}});
  if (noAds = Whole(json, "no_ads", 0) > 0; noAds) noAdsDuration = Whole(json, "no_ads_end", 0);
  if (noAdsDuration > 0) currentRewards.push_back({{"no_ads", noAdsDuration}});

  oneTimeKey = text("onetimekey");
  int64_t expires = 0;
  if (has("expires") &&
      (!Strings::Parse(text("expires"), expires) || expires < JsonDictionary::TotalSeconds(DeviceClock::UtcNow())))
    throw std::invalid_argument("it has expired");

  DeeplinkSource source = has("rpn") ? DeeplinkSource::RPNs : action.source;
  trackingData = Json::Object({{"encoded", action.encodedAction},
                               {"source", has("source") ? json["source"] : Json(EnumNames::Of(source))},
                               {"deeplink data", action.decodedAction}});
  if (json.Has("campaign_type")) trackingData.Set("campaign_type", json["campaign_type"]);
}
