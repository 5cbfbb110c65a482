#include <signal.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <map>

#include "engine/values/Strings.h"
#include "server/GameServer.h"

// The local game server as a program. It ends when its input does, so that it never outlives the game that started it.
int main(int count, char** arguments) {
  GameServer::Options options;
  std::map<std::string, std::function<void(const std::string&)>> known = {
      {"--folder", [&](auto& value) { options.folder = value; }},
      {"--settings", [&](auto& value) { options.settings = value; }},
      {"--socket", [&](auto& value) { Strings::Parse(value, options.socket); }},
      {"--follow-clock", [&](auto& value) { options.followsClock = value == "yes"; }},
  };
  for (int i = 1; i + 1 < count; i += 2)
    if (auto option = known.find(arguments[i]); option != known.end()) option->second(arguments[i + 1]);
  if (options.folder.empty()) {
    std::fprintf(stderr, "the game server wants to know where to keep its state: --folder DIR\n");
    return 2;
  }
  options.mail = [](const std::string& text) {
    std::printf("%s\n", text.c_str());
    std::fflush(stdout);
  };

  signal(SIGPIPE, SIG_IGN);
  try {
    bool isAlone = options.socket < 0;  // the game knows where the one is that it has started
    GameServer server(std::move(options));
    if (isAlone) std::printf("The game server is %s\n", server.Url().c_str());
    std::fflush(stdout);
    for (char byte; read(STDIN_FILENO, &byte, 1) > 0;) {
    }
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "the game server cannot start: %s\n", fault.what());
    return 1;
  }
  return 0;
}
