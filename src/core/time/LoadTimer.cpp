#include "core/time/LoadTimer.h"

#include "engine/objects/Scene.h"
#include "engine/values/Format.h"

void LoadTimer::Created() {
  object->Survive();
  Scenes::loaded.Add(this, &LoadTimer::OnSceneLoaded);
}

void LoadTimer::StartTimer(const std::string& title, bool stopOnLevelWasLoaded) {
  timers.try_emplace(title, LoadTimerData{Clock::now(), stopOnLevelWasLoaded});
}

void LoadTimer::StopTimer(const std::string& title) {
  auto timer = title.empty() ? timers.end() : timers.find(title);
  bool runs = timer != timers.end();
  double milliseconds = -1000;
  if (runs) {
    milliseconds = std::chrono::duration<double, std::milli>(Clock::now() - timer->second.startTime).count();
    timers.erase(timer);
  }
  loadTimes += (runs ? title : "error") + ", " + FormatNumber(milliseconds, "0.0000", Culture::Invariant()) + "ms\n";
}

void LoadTimer::Update() {
  if (!std::exchange(levelWasLoaded, false)) return;
  for (auto& [title, timer] : std::map(timers))
    if (timer.stopOnLevelLoaded) StopTimer(title);
}

std::string LoadTimer::GetLoadTimeInfo() const { return loadTimes; }

REGISTER(LoadTimer, Component);
