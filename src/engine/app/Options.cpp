/*
 * Turns the command line into an Options value. Parse walks through the arguments and looks each
 * name up in a table of small functions, which check or convert the value that follows and store
 * it. What they can't accept goes to Refuse, which prints the complaint with the help text and
 * ends the program.
 */
#include "engine/app/Options.h"

#include <cstdio>
#include <cstdlib>
#include <functional>
#include <map>

#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

Options Options::current;

namespace {
std::string Help() {
  return "usage: play [OPTION VALUE]...\n  --title NAME       " + Strings::Join(Resources::Folders("game"), ", ") + R"(
  --data DIR         the folder of the player's data
  --size 540x960     the window's size
  --language es      the device's language
  --seed N           makes chance repeat itself
  --server ADDRESS   the game server, such as https://api.example.com; otherwise the game starts its own;
                     "none" plays offline
  --script FILE      plays the lines of a file, without a window
  --pictures DIR     where a script's pictures go
  --link TEXT        starts the game as by this link
  --levels 1-20      prints letters, rows and extra words of these levels, also with --language
  --autoplay LEVELS  lets the game play itself, as fast as it can; without --data as a new player
  --window           lets it do so in a window, at a pace that can be followed
)";
}

// Never returns, so callers need no way out of their own. The exit code is 2 and the text goes to
// stderr, unlike --help, which uses stdout and 0.
[[noreturn]] void Refuse(const std::string& complaint) {
  std::fprintf(stderr, "%s\n%s", complaint.c_str(), Help().c_str());
  std::exit(2);
}

std::string Title(const std::string& wanted) {
  // Upper and lower case make no difference in the request, but the folder's own spelling is
  // returned.
  for (const std::string& title : Resources::Folders("game"))
    if (Strings::Lower(title) == Strings::Lower(wanted)) return title;
  Refuse("there is no title " + wanted);
}
}  // namespace

std::filesystem::path Options::HomeFolder() {
  // An empty variable counts as unset, here and for HOME below.
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::filesystem::path(data) / "quillora";
  const char* home = std::getenv("HOME");
  return std::filesystem::path(home && *home ? home : "/tmp") / ".local/share/quillora";
}

Options Options::Parse(int count, char** arguments) {
  Options options;
  options.server = ownServer;
  // The third argument sets the type to be read, such as int64_t for the seed. Negative numbers
  // are refused just like words.
  auto number = [](const std::string& name, const std::string& text, auto from) {
    if (!Strings::Parse(text, from) || from < 0) Refuse(name + " wants a number, not \"" + text + "\"");
    return from;
  };
  const std::map<std::string, std::function<void(const std::string&)>> known = {
      {"--title", [&](auto& value) { options.title = Title(value); }},
      {"--language", [&](auto& value) { options.language = value; }},
      {"--data",
       [&](auto& value) {
         if (value.empty()) Refuse("--data wants a folder");
         options.data = std::filesystem::absolute(value);
       }},
      {"--pictures", [&](auto& value) { options.pictures = std::filesystem::absolute(value); }},
      {"--link", [&](auto& value) { options.link = value; }},
      {"--levels", [&](auto& value) { options.levels = value; }},
      {"--script", [&](auto& value) { options.script = value; }},
      {"--seed", [&](auto& value) { options.seed = number("--seed", value, int64_t{}); }},
      {"--autoplay",
       [&](auto& value) {
         options.autoplay = number("--autoplay", value, 0);
         if (options.autoplay == 0) Refuse("--autoplay wants at least one level");
       }},
      {"--commands", [&](auto& value) { options.commands = number("--commands", value, 0); }},
      {"--greetings",
       [&](auto& value) {
         // "on" allows both kinds, "adverts" the adverts alone; any other word turns both off and
         // stays in greeting as the name of the one that still comes.
         options.greetings = value == "on";
         options.adverts = value == "on" || value == "adverts";
         options.greeting = value;
       }},
      {"--clock", [&](auto& value) { options.clock = number("--clock", value, int64_t{}); }},
      {"--server",
       [&](auto& value) { options.server = value == "none" ? "" : value.substr(0, value.find_last_not_of('/') + 1); }},
      {"--size",
       [&](auto& value) {
         auto sides = Strings::Split(value, "x");
         if (sides.size() != 2) Refuse("--size wants WIDTHxHEIGHT, not \"" + value + "\"");
         options.sized = true;
         options.width = number("--size", sides[0], 0);
         options.height = number("--size", sides[1], 0);
         if (options.width < 100 || options.height < 100 || options.width > 4096 || options.height > 4096)
           Refuse("--size is from 100x100 to 4096x4096");
       }},
  };
  for (int i = 1; i < count; i++) {
    std::string name = arguments[i];
    if (name == "--help") {
      std::fputs(Help().c_str(), stdout);
      std::exit(0);
    }
    // Like --help this takes no value, so it is handled before the table, whose entries each use
    // up the next argument.
    if (name == "--window") {
      options.window = true;
      continue;
    }
    auto option = known.find(name);
    if (option == known.end()) Refuse("there is no option " + name);
    // Steps on to the value; the loop's own i++ then moves past it.
    if (++i == count) Refuse(name + " wants a value");
    option->second(arguments[i]);
  }
  // Scripts and autoplay without --data keep an empty path instead of getting the player's own
  // folder.
  if (options.data.empty() && options.script.empty() && !options.autoplay) options.data = HomeFolder();
  return options;
}
