/*
 * Holds a named event with the time of its construction, and turns it into JSON.
 */
#include "titles/foilrush/sweepstakes/AnalyticsEvent.h"

#include "core/records/JsonDictionary.h"
#include "engine/time/DeviceClock.h"

AnalyticsEvent::AnalyticsEvent(std::string eventName, std::optional<std::vector<std::string>> parameters)
    : eventName(std::move(eventName)),
      timestamp((DeviceClock::UtcNow() - JsonDictionary::UnixTimeZero()).TotalSeconds()),
      parameters(std::move(parameters)) {}

Json AnalyticsEvent::ToDictionary() const {
  Json event = Json::Object({{"eventName", eventName}, {"timestamp", timestamp}});
  // Without parameters the key is left out altogether, whereas an empty list is kept as an empty
  // array.
  if (parameters) event.Set("parameters", Json::Array({parameters->begin(), parameters->end()}));
  return event;
}
