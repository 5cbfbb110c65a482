/*
 * Keeps a short history for each stash name, begun by its first event, and writes an event out as
 * one line of text.
 */
#include "core/LogStash.h"

#include "engine/values/Strings.h"

std::string TrackedEvent::ToText() const {
  // A blank behind each property lets a narrow page break the line there.
  return std::to_string(index) + ") " + eventName + " with: " + Strings::Replace(properties.ToText(), "\",", "\", ");
}

void LogStash::Stash(const std::string& stash, std::string eventToTrack, Json properties) {
  Events& events = stashes[stash];
  // The count goes on when old events leave: the 21st is numbered 21 while number 1 drops off the
  // back.
  events.push_front({std::move(eventToTrack), std::move(properties), ++indexes[stash]});
  if (events.size() > MaxPerStash) events.pop_back();
}

const LogStash::Events* LogStash::GetStash(const std::string& stash) {
  auto known = stashes.find(stash);
  return known == stashes.end() ? nullptr : &known->second;
}
