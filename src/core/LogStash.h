#pragma once

#include <deque>
#include <map>
#include <string>

#include "engine/values/Json.h"

// An event as an analytics service got it.
struct TrackedEvent {
  std::string eventName;
  Json properties;
  int index = 0;  // its running number

  std::string ToText() const;
};

// The latest events of each analytics service, newest first, for the debug panel.
class LogStash {
 public:
  using Events = std::deque<TrackedEvent>;
  static constexpr size_t MaxPerStash = 20;

  static void Stash(const std::string& stash, std::string eventToTrack, Json properties);
  static const Events* GetStash(const std::string& stash);  // none when it was never used
  static const std::map<std::string, Events>& GetEverything() { return stashes; }

 private:
  static inline std::map<std::string, Events> stashes;
  static inline std::map<std::string, int> indexes;
};
