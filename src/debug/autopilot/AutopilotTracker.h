#pragma once

#include "core/autopilot/AutopilotManager.h"
#include "tracking/Tracker.h"

// Hears of the reports of automated play as of any other event, and adds who has played what.
class AutopilotTracker : public Tracker {
 public:
  AutopilotTracker();
  void Identify(const std::string& id) override { deviceId = id; }
  bool IsForDevelopers() const override { return true; }

 protected:
  void TrackEvent(const std::string& event, Json& properties) override;

 private:
  std::string deviceId;
};
