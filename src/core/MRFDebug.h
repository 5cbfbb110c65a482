#pragma once

#include <string>
#include <string_view>

// A log for developers that the debug panel shows: rich text, the newest line last. The first error freezes it, so that
// what led there is still to be read.
class MRFDebug {
 public:
  static void Log(std::string_view logMessage, std::string_view colorHash, bool isError = false);
  static const std::string& GetLogs() { return logs; }
  static void Forget();

  static constexpr size_t maxLength = 10000;  // in characters

 private:
  static inline std::string logs;
  static inline bool errorOccurred = false;
};
