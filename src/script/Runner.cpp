/*
 * Runs a script from outside the game: RunLines reads it line by line, handles server, device and
 * process lines itself and sends the others to the running game. Game starts this same executable
 * as a child and talks to it over a socket pair, one answer to each line. Each answer brings back
 * the game's clock, which the next start receives, so time goes on from one process to the next.
 * Any failure is thrown as an exception and ends the script in Script::Run.
 */
#include "script/Runner.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "core/Command.h"
#include "engine/app/Options.h"
#include "engine/storage/Disk.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/values/EnumNames.h"
#include "net/LocalServer.h"
#include "ui/windows/DuePopup.h"

namespace {
// The script's own game server. Without the line "server start" there is none, and the game plays offline.
class Server {
 public:
  // "server start", or with a settings file that lies beside the script; "server stop"; "server forget", after which the
  // next start finds it empty.
  void Carry(const Script::Words& words) {
    const std::string& what = Script::Word(words, 1, "start, stop or forget");
    bool ends = what == "stop" || what == "forget";
    if (!ends && what != "start") throw Script::Failure("server wants start, stop or forget");
    if (ends && !local) throw Script::Failure("no server has been started");
    // Stopped before the folder is removed, so that the server is not running on files that
    // vanish. `local` itself is kept, and a later start uses it again.
    if (ends) local->Stop();
    if (what == "forget") std::filesystem::remove_all(folder);
    if (ends) return;
    if (!local) local.emplace(folder);
    std::vector<std::string> options = {"--follow-clock", "yes"};
    if (words.size() > 2) {
      std::filesystem::path settings = Options::current.script.parent_path() / words[2];
      if (!std::filesystem::exists(settings)) throw Script::Failure("there is no file " + settings.string());
      options.insert(options.end(), {"--settings", settings});
    }
    // Needed at every start, since "forget" removes the folder.
    std::filesystem::create_directories(folder);
    local->Start(options, mail);
  }

  std::string Url() const { return local ? local->Url() : "none"; }

  // The confirmation code that it has sent last.
  std::string Code() const {
    std::string text = Disk::Read(mail).value_or("");
    if (text.size() < 6) throw Script::Failure("no code has been sent");
    // Takes five characters and leaves out the very last one: a mail that ends in "12345" and a
    // newline gives "12345".
    return text.substr(text.size() - 6, 5);
  }

 private:
  // Read once, when the Server is made, so the data folder must be settled before that. A later
  // "device" line does not move the server's files. `folder` has to stay declared before `mail`,
  // which is built from it.
  std::filesystem::path folder = Options::current.data / "server", mail = folder / "mail";
  std::optional<LocalServer> local;
};

// The game under way, in a process of its own.
class Game {
 public:
  ~Game() {
    // Doesn't judge the status, because Judge may throw, and throwing from a destructor would end
    // the runner.
    if (IsRunning()) Wait();  // the script has already failed
  }
  bool IsRunning() const { return process > 0; }

  void Start(const std::string& title, int64_t clock, const std::string& server) {
    End();
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0) throw Script::Failure("the game could not be started");
    // The child must not inherit the runner's end through exec, or it would hold its own
    // connection open and never see it close.
    fcntl(ends[0], F_SETFD, FD_CLOEXEC);
    std::fflush(nullptr);
    process = fork();
    if (process == 0) Become(title, clock, server, ends[1]);
    // Without this the runner would hold the game's end open, and getline in Tell would wait
    // forever after the game has died.
    close(ends[1]);
    line = fdopen(ends[0], "r+");
    if (process < 0 || !line) throw Script::Failure("the game could not be started");
  }

  // Has the game carry out one line; gives its clock.
  int64_t Tell(const std::string& text) {
    std::string message = text + "\n";
    int socket = fileno(line);
    // MSG_NOSIGNAL turns a write to a dead game into an error; otherwise SIGPIPE would kill the
    // runner before it could report anything.
    if (send(socket, message.data(), message.size(), MSG_NOSIGNAL) < 0) Ended();
    char* answer = nullptr;
    size_t size = 0;
    ssize_t length = getline(&answer, &size, line);
    std::string received = length > 0 ? std::string(answer, static_cast<size_t>(length) - 1) : "";
    free(answer);
    if (length <= 0) Ended();
    // For "123 " the blank is at 3 and the size is 4, so there is no complaint and 123 is
    // returned. For "123 no level" the text behind the blank is thrown. stoll stops at the blank.
    size_t blank = received.find(' ');
    if (blank + 1 < received.size()) throw Script::Failure(received.substr(blank + 1));
    return std::stoll(received);
  }

  void Kill() {
    // The status is dropped, since death by a signal is just what was asked for here.
    kill(process, SIGKILL);
    Wait();
  }

  // Lets it quit, which it may also fail to do in good order.
  void End() {
    if (IsRunning()) Judge(Wait());
  }

 private:
  int Wait() {
    // Closing the socket comes first: the game's loop then finds no more lines and quits. Waiting
    // first could last forever, with both sides waiting for each other.
    if (line) fclose(line);
    line = nullptr;
    int status = 0;
    waitpid(process, &status, 0);
    process = 0;
    return status;
  }

  // Throws for a signal or any status but 0. A status of 127 also arises when Become could not
  // start the executable.
  static void Judge(int status) {
    if (WIFSIGNALED(status)) throw Script::Failure("the game crashed: " + std::string(strsignal(WTERMSIG(status))));
    if (status != 0) throw Script::Failure("the game ended with status " + std::to_string(WEXITSTATUS(status)));
  }

  // A game that leaves a line unanswered is a failure even when it quit with status 0, hence the
  // throw after Judge.
  [[noreturn]] void Ended() {
    Judge(Wait());
    throw Script::Failure("the game has ended");
  }

  [[noreturn]] static void Become(const std::string& title, int64_t clock, const std::string& server, int socket) {
    const Options& options = Options::current;
    std::vector<std::string> words = {"quillora",
                                      "--commands",
                                      std::to_string(socket),
                                      "--data",
                                      options.data,
                                      "--size",
                                      std::to_string(options.width) + "x" + std::to_string(options.height),
                                      "--clock",
                                      std::to_string(clock),
                                      "--greetings",
                                      options.greetings ? "on" : options.greeting,
                                      "--server",
                                      server};
    // Leaves out an option whose value is empty instead of passing an empty argument.
    auto add = [&](const char* name, const std::string& value) {
      if (!value.empty()) words.insert(words.end(), {name, value});
    };
    add("--title", title);
    add("--language", options.language);
    add("--pictures", options.pictures);
    add("--seed", options.seed ? std::to_string(*options.seed) : "");
    std::vector<char*> arguments;
    // These pointers lead into `words`, which must not change from here on. execv wants a null
    // pointer at the end.
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    execv("/proc/self/exe", arguments.data());
    // Reached only if execv fails. _exit skips the exit handlers and buffers copied from the
    // runner.
    _exit(127);
  }

  pid_t process = 0;
  FILE* line = nullptr;
};

// By e-mail, with the code that the server then sends.
int64_t SignIn(Game& game, const Server& server, const std::string& email) {
  for (const char* step : {"open WGRestoreProgressionPopup", "wait 1", "tap EmailButton", "tap EmailInput"})
    game.Tell(step);
  game.Tell("type " + email);
  for (const char* step : {"key Return", "tap SubmitEmail", "wait 1", "tap CodeInput"}) game.Tell(step);
  // The code is read only now, after the submitted address and a "wait 1" have let the server send
  // its mail.
  game.Tell("type " + server.Code());
  for (const char* step : {"key Return", "tap SubmitCode"}) game.Tell(step);
  return game.Tell("wait 1");
}

void RunLines(std::istream& lines, int& number) {
  // Declared before the server and the game, so it is destroyed after both, when neither uses the
  // folder any more.
  std::optional<TemporaryFolder> folder;  // without --data a script begins with an empty one
  if (Options::current.data.empty()) Options::current.data = folder.emplace().path;
  // Every "device" line builds on this first folder, so "device a" and then "device b" are
  // neighbours, not nested. The change reaches the game at the next start.
  const std::filesystem::path first = Options::current.data;
  Server server;
  Game game;
  // Zero makes the first game begin at the present time.
  int64_t clock = 0;
  std::vector<std::string> waiting;
  for (std::string line; std::getline(lines, line);) {
    number++;
    Script::Words words = Script::Parse(line);
    if (words.empty()) continue;
    // Only the text to be sent changes; `words` still says "code", and the branches below go by
    // that.
    if (words[0] == "code") line = "type " + server.Code();
    if (words[0] == "server") {
      server.Carry(words);
    } else if (words[0] == "start") {
      game.Start(words.size() > 1 ? words[1] : Options::current.title, clock, server.Url());
      // Early lines reach the new process before "begin" starts the game loop. The exchange
      // empties the list, so a later start doesn't repeat them.
      for (const std::string& early : std::exchange(waiting, {})) clock = game.Tell(early);
      clock = game.Tell("begin");
    } else if (words[0] == "device") {
      Options::current.data = first / Script::Word(words, 1, "a name for the device");
    } else if (words[0] == "language") {
      Options::current.language = Script::Word(words, 1, "a language such as es-ES");
    } else if (words[0] == "greetings") {
      const std::string& wanted = Script::Word(words, 1, "on, off, adverts or a single one");
      if (wanted != "on" && wanted != "off" && wanted != "adverts" && !EnumNames::Find<PopupTurn>(wanted))
        throw Script::Failure("greetings wants on, off, adverts or a turn of ui/windows/DuePopup.h");
      // "adverts" gives greetings off and adverts on, "on" sets both, and a single turn's name
      // leaves both off and is passed on as `greeting`.
      Options::current.greetings = wanted == "on";
      Options::current.adverts = wanted == "on" || wanted == "adverts";
      Options::current.greeting = wanted;
    } else if (words[0] == "kill") {
      if (!game.IsRunning()) throw Script::Failure("no game is running");
      game.Kill();
    } else if (game.IsRunning() && words[0] == "signin") {
      clock = SignIn(game, server, Script::Word(words, 1, "an e-mail address"));
    } else if (game.IsRunning()) {
      clock = game.Tell(line);
    } else if (Script::EarlyCommand::Has(words[0])) {
      waiting.push_back(line);
    } else {
      throw Script::Failure("no game is running: a script begins with start");
    }
  }
  game.End();
}
}  // namespace

int Script::Run() {
  const std::string name = Options::current.script;
  // The same on every computer, whatever it speaks.
  if (Options::current.language.empty()) Options::current.language = "en-US";
  std::ifstream file(name);
  if (!file) {
    std::fprintf(stderr, "%s cannot be read\n", name.c_str());
    return 2;
  }
  // Counted by reference inside RunLines, so that the message below can name the line that failed.
  // Blank lines count too.
  int number = 0;
  try {
    RunLines(file, number);
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s:%d: %s\n", name.c_str(), number, failure.what());
    return 1;
  }
  return 0;
}
