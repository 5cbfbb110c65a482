/*
 * Sends each line to the printer and then to the hooks, under one lock that is held throughout, so
 * lines from several threads do not mix and a slow hook holds up the others.
 */
#include "engine/log/Log.h"

#include <execinfo.h>

#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <mutex>

#include "engine/log/LogContext.h"

namespace {
std::recursive_mutex mutex;  // a hook may log
std::map<int, Log::Hook> hooks;
int lastHook = 0;
std::atomic<int> errors = 0;
void (*print)(std::string_view line) = [](std::string_view line) { std::fwrite(line.data(), 1, line.size(), stderr); };
}  // namespace

void Log::Write(Level level, std::string_view words) {
  std::string text = LogContext::Words().append(words);
  if (level == Level::Error) errors++;
  static constexpr const char* names[] = {"", "warning: ", "error: "};
  // Looked up once, at the first line written; later changes to the environment have no effect.
  static const bool detailed = std::getenv("QUILLORA_LOG") != nullptr;
  std::lock_guard lock(mutex);
  if (level != Level::Info || detailed) print(std::string(names[static_cast<int>(level)]).append(text).append("\n"));
  if (hooks.empty()) return;
  std::string stack = level == Level::Error ? Stack() : "";
  // A copy, since a hook may add or remove hooks while the loop runs. One removed that way still
  // hears this line.
  auto present = hooks;
  for (auto& [number, hook] : present) hook(level, text, stack);
}

int Log::AddHook(Hook hook) {
  std::lock_guard lock(mutex);
  hooks[++lastHook] = std::move(hook);
  return lastHook;
}

void Log::RemoveHook(int number) {
  std::lock_guard lock(mutex);
  hooks.erase(number);
}

void Log::PrintWith(void (*other)(std::string_view line)) {
  std::lock_guard lock(mutex);
  print = other;
}

int Log::ErrorCount() { return errors; }

std::string Log::Stack() {
  void* frames[32];
  int count = backtrace(frames, 32);
  char** lines = backtrace_symbols(frames, count);
  std::string stack;
  // Starts at 1 to leave out Stack itself.
  for (int i = 1; lines && i < count; i++) stack.append(lines[i]).append("\n");
  // The lines are one block from backtrace_symbols, so a single free releases them all.
  std::free(lines);
  return stack;
}
