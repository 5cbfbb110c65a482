#pragma once

#include "player/KnobsModel.h"

// Keeps the data that has versions on the game server: so far the knobs.
class StorageManager {
 public:
  explicit StorageManager(const std::string& resourcesPath);  // of the title's own data

  const KnobsModel& GetKnobs() const { return knobs; }
  std::string GetRawKnobsResponse();  // the knobs of the word game as they were at the first call, for debug pages

  // For the exchange with the server: what this device says it has, and what the whole answer brings.
  static Json EncodeInitialVersions() { return Json::Object({{"knobs", "1"}}); }
  void OnDataUpdate(const Json& response);

 private:
  KnobsModel knobs;
  std::string rawKnobs;
};
