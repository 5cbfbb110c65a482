#pragma once

#include <sys/types.h>

#include <filesystem>
#include <string>
#include <vector>

// The game server that runs on this machine, as a process beside the game. Nobody waits for its start: requests sent
// meanwhile are answered as soon as it is there. It ends with the process that started it, however that ends.
class LocalServer {
 public:
  explicit LocalServer(std::filesystem::path folder);  // of its state; takes a free port, which it keeps
  ~LocalServer();
  LocalServer(const LocalServer&) = delete;
  LocalServer& operator=(const LocalServer&) = delete;

  // What it prints goes to `output`, or to the terminal.
  void Start(const std::vector<std::string>& options = {}, const std::filesystem::path& output = {});
  void Stop();
  std::string Url() const { return "http://127.0.0.1:" + std::to_string(port); }

  static LocalServer& OfTheGame();  // started when it is first asked for

 private:
  std::filesystem::path folder;
  int port = 0;
  int reservation = -1;  // a socket that holds the port while no server runs
  int lifeline = -1;     // the server ends when this closes
  pid_t process = 0;
};
