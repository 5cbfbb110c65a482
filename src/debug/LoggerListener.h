#pragma once

#include <string>
#include <vector>

// Keeps the latest log lines on developers' devices, where the panel shows them.
class LoggerListener {
 public:
  static constexpr size_t MAX_LOGS = 10;

  static void RegisterForLogs();
  static std::string Errors();  // with the calls that led there, oldest first; one that repeats itself counts once
  static std::vector<std::string> Latest();  // of every kind, newest first
};
