/*
 * Turns script lines into work that is polled until done. Static Command objects enter their
 * functions in a shared table; Parse splits a line, and Begin finds the function by the first word
 * and runs it. The Work it returns carries its own state, such as the frames left or the time at
 * which it ends.
 */
#include "core/Command.h"

#include <map>
#include <memory>
#include <set>

#include "engine/time/Time.h"
#include "engine/values/Strings.h"

namespace {
using Begin = std::function<Script::Work(const Script::Words&)>;

std::map<std::string, Begin>& Commands() {
  // Being local, the table is made at its first use, so commands in other files can register
  // whatever the order in which static objects are made.
  static std::map<std::string, Begin> commands;  // filled while the program's static objects are made
  return commands;
}
std::set<std::string>& EarlyNames() {
  static std::set<std::string> names;
  return names;
}
}  // namespace

Script::Command::Command(std::string name, std::function<Work(const Words& words)> begin) {
  // A name registered twice keeps the later function.
  Commands()[std::move(name)] = std::move(begin);
}

Script::EarlyCommand::EarlyCommand(std::string name, std::function<Work(const Words& words)> begin)
    : Command(name, std::move(begin)) {
  EarlyNames().insert(name);
}

bool Script::EarlyCommand::Has(const std::string& name) { return EarlyNames().contains(name); }

Script::Words Script::Parse(const std::string& line) {
  Words words;
  std::string word;
  bool quoted = false, any = false;
  for (char c : line) {
    if (c == '"') {
      quoted = !quoted;
      // This makes a pair of quotes with nothing between them count as an empty word.
      any = true;
    } else if (!quoted && (c == ' ' || c == '\t' || c == '\r')) {
      if (any) words.push_back(std::exchange(word, {}));
      any = false;
    } else if (!quoted && c == '#' && !any) {
      // Only at the start of a word does this begin a remark: "a#b" stays one word, while "a #b"
      // ends after "a".
      break;
    } else {
      word += c;
      any = true;
    }
  }
  if (quoted) throw Failure("a quote is not closed");
  if (any) words.push_back(word);
  return words;
}

const std::string& Script::Word(const Words& words, size_t index, const char* what) {
  if (index >= words.size()) throw Failure(words[0] + " wants " + what);
  return words[index];
}

double Script::Number(const Words& words, size_t index, const char* what) {
  double number = 0;
  if (!Strings::Parse(Word(words, index, what), number)) throw Failure(words[0] + " wants " + what);
  return number;
}

Script::Work Script::Begin(const Words& words) {
  // The caller must pass at least one word; Parse gives none for a blank line or a remark.
  auto command = Commands().find(words[0]);
  if (command == Commands().end()) throw Failure("there is no command \"" + words[0] + "\"");
  return command->second(words);
}

Script::Work Script::Frames(int count) {
  // A count of 2 answers false twice and then true; 0 is done when first asked.
  return [left = count]() mutable { return left-- <= 0; };
}

Script::Work Script::Wait(double seconds) {
  // Half a frame of room, so that whole numbers of frames are not one too many.
  return [end = Time::game + seconds - 1 / 120.0] { return Time::game >= end; };
}

Script::Work Script::Patiently(std::function<bool()> attempt, std::function<std::string()> complaint) {
  return [=, end = Time::game + 10, frames = 0]() mutable {
    if (attempt()) return true;
    // The limit on frames ends the wait even if game time stands still.
    if (Time::game >= end || ++frames > 6000) throw Failure(complaint());
    return false;
  };
}
