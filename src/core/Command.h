#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/values/DateTime.h"

// The lines of a script, as the running game carries them out. Each command is one small entry:
//
//   static const Script::Command frames("frames", [](const Script::Words& words) { … return Script::Frames(n); });
namespace Script {
using Words = std::vector<std::string>;

// Asked once a frame until it answers true.
using Work = std::function<bool()>;

// Ends the script with this line.
struct Failure : std::runtime_error {
  using std::runtime_error::runtime_error;
};

struct Command {
  // `begin` may do all of it at once and return an empty Work.
  Command(std::string name, std::function<Work(const Words& words)> begin);
};
// One that may also stand before a start: it is then carried out right before the game begins.
struct EarlyCommand : Command {
  EarlyCommand(std::string name, std::function<Work(const Words& words)> begin);
  static bool Has(const std::string& name);
};

// Blanks part the words; quotes keep some together.
Words Parse(const std::string& line);
const std::string& Word(const Words& words, size_t index, const char* what);  // fails when it is missing
double Number(const Words& words, size_t index, const char* what);
TimeSpan Length(const Words& words, size_t index);  // of time: "+1d", "-10s"
Work Begin(const Words& words);

std::string StoredText(const std::string& key);  // a value of the device store as text

Work Frames(int count);
Work Wait(double seconds);  // of game time
// For an action whose target may still be on its way: ten seconds of game time, then it fails with this line.
Work Patiently(std::function<bool()> attempt, std::function<std::string()> complaint);
}  // namespace Script
