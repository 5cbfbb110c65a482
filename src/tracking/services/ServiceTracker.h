#pragma once

#include "core/PluginObserverManager.h"
#include "tracking/Tracker.h"

// The way to an outside service that the debug panel watches.
class ServiceTracker : public Tracker, public PluginObserver {
 public:
  Type GetType() const override { return Type::Tracker; }
  std::string ErrorMessage() const override;
  bool IsWorking() const override { return isEventTrackingWorking; }
  bool IsInitialized() const override { return initialized; }

 protected:
  static void AddLevelAndCoins(Json& properties);    // where they are missing
  static std::string Key(const std::string& event);  // "Level Up" is "level_up"

  bool initialized = false;
  bool isEventTrackingWorking = false;  // the service has got an event
};
