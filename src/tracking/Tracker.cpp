#include "tracking/Tracker.h"

#include <algorithm>

#include "core/LogStash.h"
#include "tracking/TrackerManager.h"

Tracker::~Tracker() { TrackerManager::Instance().RemoveTracker(this); }

void Tracker::AddEvent(const std::string& event, const std::string& property) {
  if (!std::ranges::count(events, event, &Filter::event)) events.push_back({event, {}, property});
}

void Tracker::AddEvents(const std::string& pattern, const std::string& property) {
  patterns.push_back({pattern, std::regex(pattern), property});
}

// A pattern counts before a plain name, but not before one with a property of its own.
const Tracker::Filter* Tracker::FilterFor(const std::string& event) const {
  auto named = std::ranges::find(events, event, &Filter::event);
  if (named != events.end() && !named->property.empty()) return &*named;
  for (const Filter& filter : patterns)
    if (std::regex_search(event, *filter.pattern)) return &filter;
  return named == events.end() ? nullptr : &*named;
}

void Tracker::Track(const std::string& event, Json& properties) {
  const Filter* filter = FilterFor(event);
  if (!filter) return;
  if (filter->property.empty())
    TrackEvent(event, properties);
  else if (properties.Has(filter->property))
    TrackProperty(event, filter->property, properties[filter->property].ToText());
}

void Tracker::TrackProperty(const std::string& event, const std::string& property, const std::string& value) {
  Json properties = Json::Object({{property, value}});
  TrackEvent(event, properties);
}

void Tracker::Stash(const std::string& event, const Json& properties) const {
  if (Listens(event)) LogStash::Stash("Tracker", event, properties);
}
