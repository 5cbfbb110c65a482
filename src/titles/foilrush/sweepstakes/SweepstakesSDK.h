#pragma once

#include <memory>
#include <vector>

#include "net/JsonApiRequester.h"
#include "titles/foilrush/sweepstakes/AnalyticsEvent.h"
#include "titles/foilrush/sweepstakes/Response.h"

// What a player writes into the form of a payout.
struct PayoutDetails {
  std::string email, firstName, lastName, addressOne, addressTwo, city, state, zip;
  uint64_t phone = 0;
  std::string birthdate, method;
};

// The client of the sweepstakes service, which keeps the player's scratch cash (entries, a cent each) and bank. It
// signs each call, and remembers what the service last told. Calls wait for each other, so that no older reply comes
// after a newer one.
//
// Every call is answered once: by the service with its own endpoint, or with none when there is no good answer. Without
// a session all but Initialize are answered at once with an empty object.
class SweepstakesSDK : public Tracked {
 public:
  using OnComplete = Callback<const std::string& /*endpoint*/, const Json& /*payload*/>;

  static constexpr size_t keyLength = 32;
  // Throws std::invalid_argument for a key or secret of another length.
  SweepstakesSDK(const std::string& serverUrl, std::string applicationVersion, std::string apiKey,
                 std::string apiSecret, int campaignId);

  void Initialize(OnComplete onComplete);
  void Terminate(OnComplete onComplete = {});
  void Ping(OnComplete onComplete = {});
  void Perform(const std::string& name, const Json& parameters, OnComplete onComplete = {});
  void Redeem(int count, OnComplete onComplete);
  void Log(const std::vector<std::string>& logs, OnComplete onComplete = {});
  void LogAnalytics(const std::vector<AnalyticsEvent>& events, OnComplete onComplete = {});
  void Payout(const PayoutDetails& details, OnComplete onComplete);
  void Amoe(const std::string& email, OnComplete onComplete = {});
  void Coupon(const std::string& code, OnComplete onComplete = {});

  bool Initialized() const { return !session.empty(); }
  const std::vector<::Distribution>& Distribution() const { return distribution; }
  const Decimal& Balance() const { return balance; }
  const Decimal& LastBalance() const { return lastBalance; }
  int Entries() const { return entries; }
  int LastEntries() const { return lastEntries; }

  // Of the last good reply to Initialize; what they hold is the service's business.
  Json user, iaps, application, assets;
  std::string applicationName;

 private:
  void DoPost(const std::string& endpoint, const Json& payload, OnComplete onComplete, bool checkInitialization = true);
  Json SignRequest(const Json& payload) const;
  void OnSweepstakesResponse(const Json& reply, const OnComplete& onComplete);
  void OnInitialize(const Response& response);

  std::string apiKey, apiSecret, xUserAgent;
  int campaignId;
  Json deviceIdentifiers;
  std::unique_ptr<JsonApiRequester> apiRequester;

  std::string session, deviceHash;
  std::vector<::Distribution> distribution;
  Decimal balance, lastBalance;
  int entries = 0, lastEntries = 0;
};
