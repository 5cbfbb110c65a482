/*
 * Logs events by name once the service has started; after a failed start they are dropped.
 */
#pragma once

#include "tracking/services/ServiceTracker.h"

// Counts milestones, without their properties.
class FirebasePlugin : public ServiceTracker {
 public:
  FirebasePlugin();
  std::string PluginName() const override { return "Firebase"; }

 protected:
  void TrackEvent(const std::string& event, Json& properties) override;
};
