#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <thread>

#include "server/Address.h"
#include "server/Database.h"
#include "server/Settings.h"

namespace httplib {
struct Request;
struct Response;
}  // namespace httplib

// The studio's game server in small, for this machine only: it speaks the interface that the game expects, checks what
// a public one would check, and keeps its state in a folder. What it can be asked stands in addresses/, a file for each
// group.
class GameServer {
 public:
  struct Options {
    std::filesystem::path folder;
    std::filesystem::path settings = {};                     // empty: settings.json beside this file
    int socket = -1;                                         // one that listens already; otherwise any free port
    bool followsClock = false;                               // takes the time from the game, whose clock a script moves
    std::function<void(const std::string& text)> mail = {};  // gets what a public server would send by mail
  };
  explicit GameServer(Options options);
  ~GameServer();
  GameServer(const GameServer&) = delete;
  GameServer& operator=(const GameServer&) = delete;

  const std::string& Url() const { return url; }
  std::filesystem::path Content() const { return settings.File().parent_path() / "content"; }
  const std::filesystem::path& Folder() const { return options.folder; }  // of its state
  void Mail(const std::string& text) const;

  Database database;
  Settings settings;

 private:
  class Listener;
  void Serve(const httplib::Request& request, httplib::Response& response);
  Answer Ask(const httplib::Request& request, httplib::Response& response);
  double Time(const httplib::Request& request) const;
  void Note(const httplib::Request& request, const httplib::Response& response) const;

  Options options;
  std::string url;
  std::mutex mutex;  // one request at a time: it serves one machine
  std::unique_ptr<Listener> listener;
  std::thread thread;
};
