#pragma once

#include <filesystem>

#include "engine/values/Json.h"

// The file in which a person decides what the server hands out. A change counts from the next request on; one that is
// not JSON is told in the log, and the old content stays.
class Settings {
 public:
  explicit Settings(std::filesystem::path file);

  const std::filesystem::path& File() const { return file; }
  Json operator[](std::string_view key);
  // The title's own tuning values at that time, in seconds since 1970, with what the file says otherwise.
  Json Knobs(const std::string& title, double time);
  Json DailyChallenge(const std::string& title);  // its prices, rewards and levels
  Json Minigames();                               // the tuning values of each

 private:
  Json Over(std::string_view key, const Json& own);  // what the file says, laid over our own

  std::filesystem::path file;
  std::filesystem::file_time_type read = {};
  Json content;
};
