#pragma once

#include <string>

// Shows people what players get to play.
namespace LevelPrinter {
// A line for each level of the range, "7" or "1-20", and for its extra words. Without a title it is the main one. The
// result is the program's exit code.
int Print(const std::string& title, const std::string& range, const std::string& language);
}  // namespace LevelPrinter
