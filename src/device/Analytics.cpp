/*
 * Gathers the reports to four services in one list in memory, which Keep fills and marks with the
 * service's name. What product analytics know of the player lives apart in user and is not added
 * to the events. Attribution alone gives something back: it reads the phone's memory and calls
 * back before its own call returns.
 */
#include "device/Analytics.h"

#include "device/Phone.h"

namespace {
std::deque<Analytics::Event> heard;
Json user = Json::Object();

// Builds a new object from the members, so that setting a member on the copy leaves the caller's
// object alone. LogPurchase relies on this when it adds to its parameters.
Json Copy(const Json& object) { return Json::Object(object.Members()); }

void Keep(const char* service, const std::string& name, const Json& properties) {
  heard.push_back({service, name, Copy(properties)});
  // Event 1001 pushes out the oldest, so a long run keeps the latest 1000.
  if (heard.size() > 1000) heard.pop_front();
}
}  // namespace

// This is the live list and no copy: later events and Forget change what the caller sees.
const std::deque<Analytics::Event>& Analytics::Heard() { return heard; }
const Json& Analytics::User() { return user; }
void Analytics::Forget() { heard.clear(); }

// Starting drops all properties known so far, while SetUser changes only the id.
void ProductAnalytics::Start(const std::string& /*apiKey*/, const std::string& name) {
  user = Json::Object({{"id", name}});
}
void ProductAnalytics::SetUser(const std::string& name) { user.Set("id", name); }
void ProductAnalytics::SetUserProperties(const Json& properties) {
  for (auto& [name, value] : properties.Members()) user.Set(name, value);
}
void ProductAnalytics::Log(const std::string& event, const Json& properties) { Keep("analytics", event, properties); }
void ProductAnalytics::LogRevenue(const std::string& product, int quantity, double price) {
  Keep("analytics", "revenue", Json::Object({{"product", product}, {"quantity", quantity}, {"price", price}}));
}

// Without a remembered object the callback is not called at all, so callers must not wait for it.
void Attribution::Start(const std::string& /*appToken*/, bool /*isTrial*/,
                        const std::function<void(const Source&)>& told) {
  Json known = Phone::Recall("attribution");
  auto text = [&](const char* key) { return known[key].AsText(); };
  if (known.IsObject())
    told({text("network"), text("campaign"), text("adgroup"), text("trackerName"), text("trackerToken"),
          text("clickLabel")});
}
void Attribution::AskForLink(const std::function<void(const std::string& url)>& told) {
  Json known = Phone::Recall("attribution");
  std::string link = known["link"].AsText();
  if (link.empty()) return;
  told(link);
  // Only the link is taken out, so the next call stays silent while Start still finds the network,
  // the campaign and the rest.
  known.Remove("link");
  Phone::Remember("attribution", known);
}
void Attribution::Send(const std::string& token, const Json& parameters) { Keep("attribution", token, parameters); }
void Attribution::SendRevenue(const std::string& token, double amount, const std::string& currency) {
  Keep("attribution", token, Json::Object({{"revenue", amount}, {"currency", currency}}));
}

std::string AppEvents::trouble;
std::string AppEvents::Start() { return trouble; }
void AppEvents::Log(const std::string& event) { Keep("appevents", event, {}); }

void SocialEvents::Log(const std::string& event, const Json& properties) { Keep("social", event, properties); }
void SocialEvents::LogPurchase(double amount, const std::string& currency, const Json& parameters) {
  Json all = Copy(parameters);
  all.Set("amount", amount);
  all.Set("currency", currency);
  Keep("social", "purchase", all);
}
