#pragma once

#include <benchmark/benchmark.h>

#include <string>

// What a benchmark's figure must stay under, said at its end. The figure is the time of one iteration in milliseconds.
inline void Limit(benchmark::State& state, double milliseconds) { state.counters["limit"] = milliseconds; }

// The same for anything else that was measured.
inline void Limit(benchmark::State& state, double figure, const std::string& unit, double most) {
  state.counters["figure"] = figure;
  state.counters["limit"] = most;
  state.SetLabel(unit);
}
