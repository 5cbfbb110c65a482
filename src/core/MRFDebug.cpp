/*
 * Gathers timed, coloured lines in one string and drops the oldest characters from its front once
 * the limit is passed.
 */
#include "core/MRFDebug.h"

#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"

void MRFDebug::Forget() {
  logs.clear();
  errorOccurred = false;
}

void MRFDebug::Log(std::string_view logMessage, std::string_view colorHash, bool isError) {
  if (errorOccurred) return;
  // Set before the line is added, so the error itself is still written and only later calls return
  // early.
  errorOccurred = isError;
  logs += FormatNumber(Time::running, "0000.00", Culture::Invariant()) + "s: <color=" + std::string(colorHash) + ">" +
          std::string(logMessage) + "</color>\n";
  if (logs.size() <= maxLength) return;  // never more characters than bytes
  size_t length = Strings::Length(logs);
  if (length > maxLength) logs = Strings::Cut(logs, length - maxLength);
}
