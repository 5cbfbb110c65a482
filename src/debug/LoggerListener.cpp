/*
 * Keeps recent log lines and errors in memory. LogCallback stores lines newest first and errors
 * oldest first, and the readers copy them out under the same lock.
 */
#include "debug/LoggerListener.h"

#include <deque>
#include <mutex>

#include "engine/log/Log.h"

namespace {
constexpr size_t mostLines = 60;

std::mutex lock;  // any thread may log
std::deque<std::string> errors, lines;

void LogCallback(Log::Level level, std::string_view text, std::string_view stack) {
  std::lock_guard guard(lock);
  lines.emplace_front(text);
  if (lines.size() > mostLines) lines.pop_back();
  if (level != Log::Level::Error) return;
  std::string entry = std::string(text) + "\n" + std::string(stack) + "\n\n";
  // Only the latest error is compared: A, A is kept once, but A, B, A takes three places.
  if (!errors.empty() && errors.back() == entry) return;
  if (errors.size() == LoggerListener::MAX_LOGS) errors.pop_front();
  errors.push_back(std::move(entry));
}
}  // namespace

void LoggerListener::RegisterForLogs() {
  // A static is initialized once, so calling this again adds no second hook.
  static const int hook = Log::AddHook(LogCallback);
  (void)hook;
}

std::string LoggerListener::Errors() {
  std::lock_guard guard(lock);
  std::string all;
  for (const std::string& entry : errors) all += entry;
  return all;
}

std::vector<std::string> LoggerListener::Latest() {
  std::lock_guard guard(lock);
  return {lines.begin(), lines.end()};
}
