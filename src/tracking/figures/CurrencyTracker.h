#pragma once

#include <map>
#include <optional>

#include "engine/objects/Ref.h"
#include "engine/values/DateTime.h"
#include "tracking/Tracker.h"

// Adds up what players spend and win, for the game server. A title with stakes adds it to its trackers, with an event
// for each kind of play and its amount as the property.
class CurrencyTracker : public Tracker, public Tracked {
 public:
  CurrencyTracker();
  void InitEconomyVersion(const std::string& version);  // the totals of another one no longer count

 protected:
  void TrackEvent(const std::string& /*event*/, Json& /*properties*/) override {}
  void TrackProperty(const std::string& event, const std::string& property, const std::string& value) override;

 private:
  using Totals = std::map<std::string, Decimal>;
  using Weighted = std::map<std::string, Totals>;

  void TrackPlay(const std::string& event, const Decimal& amount);
  void AddWeighted(const std::string& event, const char* unit, const Decimal& amount);
  void Sync();
  void Save() const;

  Totals totals;      // by event, kept on the device until the server has them
  Weighted weighted;  // averages: sums and how many values they have
  bool synching = false;
  DateTime lastUpdate;
  std::string economyVersion;
  std::optional<Decimal> lastSpend;
  std::optional<int> playsSinceBonus, playsSincePurchase;
  std::string lastPurchase;
};
