/*
 * Runs the benchmarks and prints a table of their figures, or, when called with --lobby, plays one
 * title's lobby instead. A benchmark leaves its limit, and a figure if it measured one itself, in
 * its counters, and the table judges by these. The exit code is 0 only if no benchmark failed or
 * broke its limit.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <string>
#include <vector>

#include "Lobby.h"

namespace {
// Prints one line per benchmark: what was measured, the figure, and whether it keeps its limit.
class Table : public benchmark::BenchmarkReporter {
 public:
  bool ReportContext(const Context&) override { return true; }

  void ReportRuns(const std::vector<Run>& runs) override {
    for (const Run& run : runs) Report(run);
  }

  int broken = 0;

 private:
  void Report(const Run& run) {
    std::string name = run.run_name.function_name;
    if (!run.run_name.args.empty()) name += " " + run.run_name.args;
    std::replace(name.begin(), name.end(), '_', ' ');
    if (run.error_occurred) {
      ++broken;
      std::printf("%-52s %s\n", name.c_str(), run.error_message.c_str());
      return;
    }
    auto counter = [&](const char* key, double otherwise) {
      auto found = run.counters.find(key);
      return found == run.counters.end() ? otherwise : found->second.value;
    };
    // Benchmarks registered with UseRealTime have this in their name; the others are judged by
    // processor time.
    bool wallClock = run.run_name.time_type.find("real_time") != std::string::npos;
    double seconds = wallClock ? run.real_accumulated_time : run.cpu_accumulated_time;
    // Without a figure of its own, a benchmark gets its time per round: 0.5 s over 100 rounds are
    // 5 ms.
    double figure = counter("figure", seconds / double(run.iterations) * 1000);
    double limit = counter("limit", 0);
    std::string unit = run.report_label.empty() ? "ms" : run.report_label;
    std::printf("%-52s %10.3g %-4s", name.c_str(), figure, unit.c_str());
    if (limit > 0) {
      // A figure equal to the limit already breaks it.
      bool kept = figure < limit;
      if (!kept) ++broken;
      std::printf(" limit %6g  %s", limit, kept ? "ok" : "TOO MUCH");
    }
    std::printf("\n");
    // Shows each line at once, even when the output goes to a file or a pipe.
    std::fflush(stdout);
  }
};
}  // namespace

int main(int count, char** arguments) {
  // Has to come before the library sees the arguments, as it does not know --lobby and the program
  // would end with 2.
  if (count == 4 && std::string_view(arguments[1]) == "--lobby")
    return PlayLobby(arguments[2], std::atof(arguments[3]));
  benchmark::Initialize(&count, arguments);
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 2;
  Table table;
  benchmark::RunSpecifiedBenchmarks(&table);
  return table.broken == 0 ? 0 : 1;
}
