#include "titles/foilrush/sweepstakes/SweepstakesSDK.h"

#include "device/DeviceIdPlugin.h"
#include "engine/log/Log.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "titles/foilrush/sweepstakes/Security.h"

namespace {
constexpr const char* userAgentFormat = "{0}/{1} GlintwellSDK/{2} {3}/{4}";
constexpr const char* xUserAgentFormat = "GlintwellSDK/{0} ({1}; {2})";
constexpr const char* apiFormat = "/v{0}/{1}";
constexpr const char *apiVersion = "1", *platform = "Android", *platformVersion = "0.0";

Json Identifiers() {
  std::string id = DeviceIdPlugin::GetDeviceId();
  return Json::Object({{"android-id", Json::Array({DeviceIdPlugin::GetGoogleAdId()})},
                       {"android-serial", Json::Array({Strings::Replace(id, "an-", "")})},
                       {"openudid", Json::Array({Security::OpenUdidGenerator(id)})}});
}
}  // namespace

SweepstakesSDK::SweepstakesSDK(const std::string& serverUrl, std::string applicationVersion, std::string key,
                               std::string secret, int campaignId)
    : apiKey(std::move(key)),
      apiSecret(std::move(secret)),
      xUserAgent(FormatText(xUserAgentFormat, applicationVersion, platform, platformVersion)),
      campaignId(campaignId),
      deviceIdentifiers(Identifiers()) {
  if (apiKey.size() != keyLength) throw std::invalid_argument("The sweepstakes API key is not valid");
  if (apiSecret.size() != keyLength) throw std::invalid_argument("The sweepstakes API secret is not valid");
  apiRequester = std::make_unique<JsonApiRequester>(serverUrl);
  apiRequester->userAgent = FormatText(userAgentFormat, "Quillora", DeviceIdPlugin::GetClientVersion(),
                                       applicationVersion, platform, platformVersion);
  apiRequester->xUserAgent = xUserAgent;
}

void SweepstakesSDK::Initialize(OnComplete onComplete) {
  DoPost("initialize",
         Json::Object(
             {{"api", Json::Object({{"key", apiKey}})}, {"campaign", campaignId}, {"identifiers", deviceIdentifiers}}),
         std::move(onComplete), false);
}

void SweepstakesSDK::Terminate(OnComplete onComplete) { DoPost("terminate", nullptr, std::move(onComplete)); }
void SweepstakesSDK::Ping(OnComplete onComplete) { DoPost("ping", nullptr, std::move(onComplete)); }

void SweepstakesSDK::Perform(const std::string& name, const Json& parameters, OnComplete onComplete) {
  DoPost("perform", Json::Object({{"name", name}, {"parameters", parameters}}), std::move(onComplete));
}

void SweepstakesSDK::Redeem(int count, OnComplete onComplete) {
  DoPost("redeem", Json::Object({{"count", count}}), std::move(onComplete));
}

void SweepstakesSDK::Log(const std::vector<std::string>& logs, OnComplete onComplete) {
  DoPost("log", Json::Object({{"logs", Json::Array({logs.begin(), logs.end()})}}), std::move(onComplete));
}

void SweepstakesSDK::LogAnalytics(const std::vector<AnalyticsEvent>& events, OnComplete onComplete) {
  Json list = Json::Array();
  for (const AnalyticsEvent& event : events) list.Add(event.ToDictionary());
  DoPost("analytics", Json::Object({{"events", list}}), std::move(onComplete));
}

void SweepstakesSDK::Payout(const PayoutDetails& details, OnComplete onComplete) {
  DoPost("payout",
         Json::Object({{"email", details.email},
                       {"first_name", details.firstName},
                       {"last_name", details.lastName},
                       {"address_one", details.addressOne},
                       {"address_two", details.addressTwo},
                       {"city", details.city},
                       {"state", details.state},
                       {"zip", details.zip},
                       {"phone", details.phone},
                       {"birthdate", details.birthdate},
                       {"method", details.method}}),
         std::move(onComplete));
}

void SweepstakesSDK::Amoe(const std::string& email, OnComplete onComplete) {
  DoPost("amoe", Json::Object({{"email", email}}), std::move(onComplete));
}

void SweepstakesSDK::Coupon(const std::string& code, OnComplete onComplete) {
  DoPost("coupon", Json::Object({{"code", code}}), std::move(onComplete));
}

void SweepstakesSDK::DoPost(const std::string& endpoint, const Json& payload, OnComplete onComplete,
                            bool checkInitialization) {
  if (checkInitialization && !Initialized()) {
    Log::Info("The sweepstakes service is asked before there is a session");
    return onComplete(endpoint, Json::Object());
  }
  JsonApiRequester::OnComplete take(this, [=, this](const Json& reply) { OnSweepstakesResponse(reply, onComplete); });
  // One after the other, or an older answer could bring back older amounts.
  apiRequester->DoPost(FormatText(apiFormat, apiVersion, endpoint), SignRequest(payload), take,
                       {.timeout = 10, .queue = "sweepstakes"});
}

Json SweepstakesSDK::SignRequest(const Json& payload) const {
  std::string id = Security::RequestId();
  int seed = Security::Seed();
  int64_t time = Security::UnixTimestamp();
  std::vector<std::string> parameters = {
      apiKey, apiSecret, std::to_string(campaignId), id, std::to_string(time), std::to_string(seed)};
  Json device = deviceHash.empty() ? Json::Object({{"type", xUserAgent}}) : Json::Object({{"hash", deviceHash}});
  Json envelope = Json::Object({{"id", id},
                                {"device", device},
                                {"seed", seed},
                                {"time", time},
                                {"signature", Security::Sign(parameters, payload)}});
  if (!session.empty()) envelope.Set("session", session);

  Json body = Json::Object();
  if (!payload.IsNull()) body.Set("payload", payload);
  body.Set("request", envelope);
  return body;
}

void SweepstakesSDK::OnSweepstakesResponse(const Json& reply, const OnComplete& onComplete) {
  Response response(reply);
  if (!response.enabled) {
    Log::Info("The sweepstakes service is disabled, or talks nonsense");
    return onComplete("", Json::Object());
  }
  Log::Info("The sweepstakes service has answered: " + response.endpoint);
  if (response.endpoint == "initialize") OnInitialize(response);
  if (response.endpoint == "terminate" && response.payload.Has("destroyed")) {
    if (response.payload["destroyed"].ToText() != session) Log::Warning("Sweepstakes Session Mismatch!");
    session.clear();
  }
  if (response.balance) balance = *response.balance;
  if (response.entries) entries = *response.entries;
  if (response.lastBalance) lastBalance = *response.lastBalance;
  if (response.lastEntries) lastEntries = *response.lastEntries;
  onComplete(response.endpoint, response.payload);
}

void SweepstakesSDK::OnInitialize(const Response& response) {
  if (!response.session.empty() || response.error) session = response.session;  // a refusal ends the one before
  if (!response.deviceHash.empty()) deviceHash = response.deviceHash;
  const Json& payload = response.payload;
  if (payload["iaps"].IsObject()) iaps = payload["iaps"];
  if (response.error) return;
  user = payload["user"];
  assets = payload["assets"];
  application = payload["application"];
  applicationName = application["name"].AsText();
  if (!payload.Has("prizes")) return;
  distribution.clear();
  for (const Json& prize : payload["prizes"].Items()) distribution.emplace_back(prize);
}
