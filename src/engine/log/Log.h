#pragma once

#include <functional>
#include <string>
#include <string_view>

// The one place for log lines. Any thread may write; hooks hear every line on the thread that wrote it. Warnings and
// errors are printed; Info lines, which follow the game on its way, only where QUILLORA_LOG is set in the environment.
namespace Log {
enum class Level { Info, Warning, Error };
using Hook = std::function<void(Level, std::string_view text, std::string_view stack)>;

void Write(Level level, std::string_view text);
inline void Info(std::string_view text) { Write(Level::Info, text); }
inline void Warning(std::string_view text) { Write(Level::Warning, text); }
inline void Error(std::string_view text) { Write(Level::Error, text); }

// Returns a number for RemoveHook.
int AddHook(Hook hook);
void RemoveHook(int number);
int ErrorCount();
// In place of the terminal, which gets them at first.
void PrintWith(void (*print)(std::string_view line));

// The calls that led here, a line each; only made when a hook or a log line asks for it.
std::string Stack();
}  // namespace Log
