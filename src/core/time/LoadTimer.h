#pragma once

#include <chrono>
#include <map>

#include "core/singletons/MonoSingletonSelfGenerating.h"

// Measures how long named steps of loading take.
class LoadTimer : public MonoSingletonSelfGenerating<LoadTimer> {
 public:
  void StartTimer(const std::string& title, bool stopOnLevelWasLoaded = false);
  void StopTimer(const std::string& title);
  std::string GetLoadTimeInfo() const;  // a line each, oldest first

 private:
  void Created() override;
  void Update() override;
  void OnSceneLoaded() { levelWasLoaded = true; }

  using Clock = std::chrono::steady_clock;
  struct LoadTimerData {
    Clock::time_point startTime;
    bool stopOnLevelLoaded;
  };
  std::map<std::string, LoadTimerData> timers;
  std::string loadTimes;
  bool levelWasLoaded = false;
};
