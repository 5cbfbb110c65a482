#pragma once

#include <optional>

#include "engine/values/Json.h"

// Something that happened in the game, as the service takes it.
struct AnalyticsEvent {
  explicit AnalyticsEvent(std::string eventName, std::optional<std::vector<std::string>> parameters = {});
  Json ToDictionary() const;

  std::string eventName;
  double timestamp;  // seconds since 1970, when the event was made
  std::optional<std::vector<std::string>> parameters;
};
