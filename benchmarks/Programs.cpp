// Measures whole programs from outside: the game from its start on, its scripts, and the compiler.
#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <sstream>

#include "Limit.h"
#include "engine/Common.h"

namespace {
// On Linux this is the monotonic clock that the started lobby reads too, so it can subtract this
// time from its own.
double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

// Runs a program to its end and gives what it printed; nothing when it failed.
std::string Run(std::vector<std::string> words) {
  int ends[2];
  // Both ends close by themselves when the child becomes the other program; only the copy that
  // dup2 makes as its standard output stays open.
  if (pipe2(ends, O_CLOEXEC) != 0) return {};
  // The pointers lead into words, which must not change until execvp has used them. The list has
  // to end with a null pointer.
  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  pid_t process = fork();
  if (process == 0) {
    dup2(ends[1], STDOUT_FILENO);
    execvp(arguments[0], arguments.data());
    // Reached only if the program could not be started. Leaves without the exit handlers and
    // buffered output copied from the parent.
    _exit(127);
  }
  // As long as this process held a writing end itself, the reading below would never come to an
  // end.
  close(ends[1]);
  std::string printed;
  char part[4096];
  // Reads everything before it waits for the process: a child that had filled the pipe would
  // block, and both would wait for each other.
  for (ssize_t size; (size = read(ends[0], part, sizeof part)) > 0;) printed.append(part, size_t(size));
  close(ends[0]);
  int status = 1;
  waitpid(process, &status, 0);
  // The added line break keeps a program that succeeded without printing apart from one that
  // failed. A signal counts as a failure too.
  return status == 0 ? printed + "\n" : "";
}

struct Lobby {
  // In the order in which the lobby's steps print them. What was not printed stays 0, which Report
  // takes as not measured.
  double start = 0, idle = 0, enterLevel = 0, idleLevel = 0, flight = 0, memory = 0;
};

// One run of about half a minute serves all six benchmarks below, and starts when the first of
// them asks.
const Lobby& MeasuredLobby() {
  static const Lobby lobby = [] {
    Lobby lobby;
    // Starts this same program again, whose main passes these words on to PlayLobby. The time is
    // taken before the process exists, so starting it counts.
    std::istringstream printed(Run({"/proc/self/exe", "--lobby", "Quillora", std::to_string(Now())}));
    printed >> lobby.start >> lobby.idle >> lobby.enterLevel >> lobby.idleLevel >> lobby.flight >> lobby.memory;
    return lobby;
  }();
  return lobby;
}

void Report(benchmark::State& state, double figure, const char* unit, double most) {
  // The library wants its loop to be run. The time of this empty one is never shown, as the table
  // prefers the figure given below.
  for (auto _ : state) continue;
  if (figure <= 0) return state.SkipWithError("could not be measured");
  Limit(state, figure, unit, most);
}

void Start_to_a_usable_lobby(benchmark::State& state) { Report(state, MeasuredLobby().start, "s", 0.5); }
void Processor_time_of_10_s_of_untouched_lobby(benchmark::State& state) {
  Report(state, MeasuredLobby().idle, "s", 0.2);
}
void Tap_to_a_playable_level(benchmark::State& state) { Report(state, MeasuredLobby().enterLevel, "ms", 500); }
void Processor_time_of_10_s_of_untouched_level(benchmark::State& state) {
  Report(state, MeasuredLobby().idleLevel, "s", 0.2);
}
void Slowest_frame_while_letters_fly(benchmark::State& state) { Report(state, MeasuredLobby().flight, "ms", 10); }
void Peak_memory_in_lobby_and_level(benchmark::State& state) { Report(state, MeasuredLobby().memory, "MB", 110); }
BENCHMARK(Start_to_a_usable_lobby)->Iterations(1);
BENCHMARK(Processor_time_of_10_s_of_untouched_lobby)->Iterations(1);
BENCHMARK(Tap_to_a_playable_level)->Iterations(1);
BENCHMARK(Processor_time_of_10_s_of_untouched_level)->Iterations(1);
BENCHMARK(Slowest_frame_while_letters_fly)->Iterations(1);
BENCHMARK(Peak_memory_in_lobby_and_level)->Iterations(1);

struct Sibling {
  double start = 0, idle = 0, memory = 0;
};

const Sibling& Measured(const std::string& title) {
  static std::map<std::string, Sibling> siblings;
  if (siblings.contains(title)) return siblings[title];
  // The entry is there before the run, so a title that failed stays at zero and is not started
  // again for its other figures.
  Sibling& sibling = siblings[title];
  std::istringstream printed(Run({"/proc/self/exe", "--lobby", title, std::to_string(Now())}));
  printed >> sibling.start >> sibling.idle >> sibling.memory;
  return sibling;
}

// Runs before main, so the benchmarks are registered by the time the library runs them. The folder
// is looked for from the working directory, and the iterator throws if it is missing.
const bool siblingsAreMeasured = [] {
  for (auto& folder : std::filesystem::directory_iterator("resources/game")) {
    const std::string title = folder.path().filename();
    if (title == "Quillora") continue;
    auto add = [&](const std::string& name, double Sibling::*figure, const char* unit, double most) {
      // Copies what it needs, since it runs long after this turn of the loop has ended.
      benchmark::RegisterBenchmark((title + ": " + name).c_str(), [=](benchmark::State& state) {
        Report(state, Measured(title).*figure, unit, most);
      })->Iterations(1);
    };
    add("start to a usable lobby", &Sibling::start, "s", 0.5);
    add("processor time of 10 s of untouched lobby", &Sibling::idle, "s", 0.2);
    add("peak memory in lobby and level", &Sibling::memory, "MB", 110);
  }
  return true;
}();

// Expects the game beside this program; the other paths start at the working directory.
std::string PlayScript(const char* file) {
  std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "quillora";
  return Run({program, "--size", "1080x1920", "--pictures", "build/pictures", "--script", file});
}

// The script prints each transition's slowest frame: "A window opens: 9.5 ms". The best of three runs counts, as
// anything else on the machine only adds to it.
void Slowest_frame_of_a_transition(benchmark::State& state) {
  // More than a scrolling frame may take: a new page is drawn in full, 8 ms, while its pictures are unpacked.
  constexpr double most = 20;
  double best = 0;
  for (int run = 0; run < 3; run++) {
    std::istringstream printed(PlayScript("benchmarks/transitions.scene"));
    double slowest = 0;
    for (std::string line; std::getline(printed, line);)
      if (size_t colon = line.rfind(':'); colon != line.npos) slowest = std::max(slowest, std::atof(&line[colon + 1]));
    // One failed run makes the whole benchmark fail; the 0 tells Report so.
    if (slowest <= 0) return Report(state, 0, "ms", most);
    // The first run has to set the value, as the smaller of it and the initial 0 would stay 0.
    // Slowest frames of 9.5, 12 and 9.1 ms give 9.1.
    best = run == 0 ? slowest : std::min(best, slowest);
  }
  Report(state, best, "ms", most);
}
BENCHMARK(Slowest_frame_of_a_transition)->Iterations(1);

// At the wanted fifty times the speed of play.
void Play_a_script_of_100_s(benchmark::State& state) {
  double begun = Now();
  bool played = !PlayScript("benchmarks/script.scene").empty();
  // Starting the program counts as well; 0 stands for a failed run.
  Report(state, played ? Now() - begun : 0, "s", 2);
}
BENCHMARK(Play_a_script_of_100_s)->Iterations(1);

void Build_everything_anew(benchmark::State& state) {
  double begun = Now();
  // Neither the compiler cache nor an earlier build may help. The commands stop at the first that
  // fails, and its failure becomes that of the shell.
  bool built = !Run({"sh", "-c",
                     "export CCACHE_DISABLE=1; rm -rf build/anew && cmake -G Ninja -B build/anew && "
                     "cmake --build build/anew && rm -rf build/anew"})
                    .empty();
  Report(state, built ? Now() - begun : 0, "s", 300);
}
BENCHMARK(Build_everything_anew)->Iterations(1);
}  // namespace
