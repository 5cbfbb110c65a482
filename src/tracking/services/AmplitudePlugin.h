#pragma once

#include "tracking/services/ServiceTracker.h"

// Product analytics. Every event brings a full picture of the player.
class AmplitudePlugin : public ServiceTracker {
 public:
  AmplitudePlugin(const std::string& apiKey, const std::string& deviceId);

  std::string PluginName() const override { return "Amplitude"; }
  void Identify(const std::string& id) override;
  void PeopleProperty(const std::string& name, const Json& value) override;
  void SuperProperty(const std::string& name, const Json& value) override { PeopleProperty(name, value); }
  void TrackCharge(const Decimal& dollars, const Json& properties) override;

  // The device store may switch it off: {"enabled": "true", "level_complete": "false"} under "amplitude".
  static bool TrackingEnabled(const std::string& event);

 protected:
  void TrackEvent(const std::string& event, Json& properties) override;
};
