#pragma once

#include <optional>
#include <regex>
#include <string>
#include <vector>

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// The way to one analytics service. It hears only of the events that it was told to listen to, from when it is added
// to App::Tracker() until it goes.
class Tracker {
 public:
  Tracker() = default;
  virtual ~Tracker();
  Tracker(const Tracker&) = delete;

  // With a property the service gets only that one, and nothing where it is missing.
  void AddEvent(const std::string& event, const std::string& property = {});
  void AddEvents(const std::string& pattern, const std::string& property = {});  // all whose names match

  bool Listens(const std::string& event) const { return FilterFor(event); }
  void Track(const std::string& event, Json& properties);
  void Stash(const std::string& event, const Json& properties) const;  // for the debug panel in place of the service
  virtual bool IsForDevelopers() const { return false; }  // the service also hears of the studio's own devices

  virtual void Identify(const std::string& /*id*/) {}
  virtual void PeopleProperty(const std::string& /*name*/, const Json& /*value*/) {}  // of the player
  virtual void SuperProperty(const std::string& /*name*/, const Json& /*value*/) {}   // of every later event
  virtual void TrackCharge(const Decimal& /*dollars*/, const Json& /*properties*/) {}

 protected:
  // What is added to the properties reaches the trackers after this one too.
  virtual void TrackEvent(const std::string& event, Json& properties) = 0;
  virtual void TrackProperty(const std::string& event, const std::string& property, const std::string& value);

 private:
  struct Filter {
    std::string event;  // or a pattern
    std::optional<std::regex> pattern;
    std::string property;
  };
  const Filter* FilterFor(const std::string& event) const;

  std::vector<Filter> events, patterns;
};
