#pragma once

#include "tracking/services/ServiceTracker.h"

// The social network's own count, for a title that adds it to its trackers.
class FacebookTracker : public ServiceTracker {
 public:
  FacebookTracker() { initialized = true; }
  std::string PluginName() const override { return "Facebook"; }
  void TrackCharge(const Decimal& dollars, const Json& properties) override;

 protected:
  void TrackEvent(const std::string& event, Json& properties) override;
};
