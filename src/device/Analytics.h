#pragma once

#include <deque>
#include <functional>
#include <string>

#include "engine/values/Json.h"

// Product analytics: an outside service that knows each player and follows what they do.
namespace ProductAnalytics {
void Start(const std::string& apiKey, const std::string& user);
void SetUser(const std::string& user);
void SetUserProperties(const Json& properties);  // count for all later events
void Log(const std::string& event, const Json& properties);
void LogRevenue(const std::string& product, int quantity, double price);
}  // namespace ProductAnalytics

// An outside service that knows which advert or friend has brought a player, and how good these players turn out. It
// knows events by tokens.
namespace Attribution {
struct Source {
  std::string network, campaign, adgroup, trackerName, trackerToken, clickLabel;
};
void Start(const std::string& appToken, bool isTrial, const std::function<void(const Source&)>& told);
// Tells once by which link the player came, if there was one.
void AskForLink(const std::function<void(const std::string& url)>& told);
void Send(const std::string& token, const Json& parameters);
void SendRevenue(const std::string& token, double amount, const std::string& currency);
}  // namespace Attribution

// An outside service that counts milestones.
namespace AppEvents {
std::string Start();  // why it cannot; empty when it has
void Log(const std::string& event);
extern std::string trouble;  // that it has from now on; tests try it
}  // namespace AppEvents

// The social network's own count.
namespace SocialEvents {
void Log(const std::string& event, const Json& properties);
void LogPurchase(double amount, const std::string& currency, const Json& parameters);
}  // namespace SocialEvents

// A desktop has none of these services. In their place stands a memory of what they got, for scripts and tests.
namespace Analytics {
struct Event {
  std::string service;  // "analytics", "attribution", "appevents", "social"
  std::string name;     // for attribution the token
  Json properties;
};
const std::deque<Event>& Heard();  // in this run, the latest last
const Json& User();                // what product analytics know of the player
void Forget();
}  // namespace Analytics
