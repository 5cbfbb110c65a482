#pragma once

#include <map>

#include "tracking/services/ServiceTracker.h"

// Tells the attribution service which milestones a player has reached, and what they have paid.
class AdjustTracking : public ServiceTracker {
 public:
  using Tokens = std::map<std::string, std::string>;  // by event
  AdjustTracking(const std::string& appToken, Tokens eventTokens);

  std::string PluginName() const override { return "Adjust"; }
  void TrackCharge(const Decimal& dollars, const Json& properties) override;

 protected:
  void TrackEvent(const std::string& event, Json& properties) override;

 private:
  Tokens eventTokens;
};
