#pragma once

#include <functional>
#include <string>

#include "engine/values/DateTime.h"
#include "player/Synced.h"

// When the account had something last that comes again after some days, on whichever device. A time in the future comes
// from a clock that was ahead, and doesn't count.
class SyncedTime {
 public:
  explicit SyncedTime(const std::string& name) : name(name), minutes(name) {}

  DateTime Last() const;  // the year 1 when there was none

  // Pays what the account gets once on that day.
  void Pay(const DateTime& day, const std::function<void()>& pay) const;
  void NotePaid(const DateTime& day) const;  // by an earlier version of the game

 private:
  std::string Mark(const DateTime& day) const;  // gives the payment's name

  std::string name;
  Synced minutes;  // since 1970
};
