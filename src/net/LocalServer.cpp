#include "net/LocalServer.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/app/Options.h"
#include "engine/log/Log.h"
#include "engine/storage/Disk.h"

namespace {
// A socket on that port of this machine, 0 being any free one. Several may share a port as long as one listens.
int Bind(int port) {
  int made = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), yes = 1;
  setsockopt(made, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  address.sin_port = htons(static_cast<uint16_t>(port));
  if (bind(made, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0) Log::Error("no port for a game server");
  return made;
}
}  // namespace

LocalServer::LocalServer(std::filesystem::path folder) : folder(std::move(folder)), reservation(Bind(0)) {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  getsockname(reservation, reinterpret_cast<sockaddr*>(&address), &size);
  port = ntohs(address.sin_port);
}

LocalServer::~LocalServer() {
  Stop();
  close(reservation);
}

void LocalServer::Start(const std::vector<std::string>& options, const std::filesystem::path& output) {
  Stop();
  int door = Bind(port), line[2];
  if (listen(door, 100) != 0 || pipe2(line, O_CLOEXEC) != 0) return Log::Error("no game server can listen");
  lifeline = line[1];

  constexpr int socketForServer = 3;
  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_adddup2(&files, line[0], STDIN_FILENO);
  posix_spawn_file_actions_adddup2(&files, door, socketForServer);
  if (!output.empty())
    posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, output.c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);

  std::string program = Disk::ProgramFolder() / "game_server";
  std::vector<std::string> words = {program, "--folder", folder, "--socket", std::to_string(socketForServer)};
  words.insert(words.end(), options.begin(), options.end());
  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  if (posix_spawn(&process, program.c_str(), &files, nullptr, arguments.data(), environ) != 0) {
    process = 0;
    Log::Error(program + " cannot be started");
  }
  posix_spawn_file_actions_destroy(&files);
  close(line[0]);
  close(door);
}

void LocalServer::Stop() {
  if (lifeline >= 0) close(std::exchange(lifeline, -1));
  if (process > 0) waitpid(std::exchange(process, 0), nullptr, 0);
}

// All of a person's data folders share it, as players on several devices share a public one.
LocalServer& LocalServer::OfTheGame() {
  static LocalServer server(Options::HomeFolder() / "server");
  static bool started = (server.Start(), true);
  (void)started;
  return server;
}
