/*
 * Plays a title's lobby, and for the main title a level too, and prints the figures on one line
 * for the process that started it. PlayLobby sets the options, opens the game loop and hooks a
 * Watch into each frame. Watch goes through a list of steps: a step is called again in each frame
 * until it says that it is done, and may set the time before which the next one must not run. The
 * reader takes the figures by their order alone, so the steps must print in that order.
 */
#include "Lobby.h"

#include <stdlib.h>
#include <time.h>

#include <cstdio>
#include <fstream>

#include "core/Command.h"
#include "core/app/App.h"
#include "core/autopilot/AutopilotManager.h"
#include "device/Device.h"
#include "engine/Common.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/GameLoop.h"
#include "engine/app/Options.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/values/Culture.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"

namespace {
double Seconds(clockid_t clock) {
  timespec now{};
  clock_gettime(clock, &now);
  return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

// The highest memory use so far, which the system gives in kB: 112640 becomes 110. Gives 0 if the
// entry is not found.
double PeakMegabytes() {
  std::ifstream status("/proc/self/status");
  for (std::string word; status >> word;)
    if (double kilobytes = 0; word == "VmHWM:" && status >> kilobytes) return kilobytes / 1024;
  return 0;
}

std::optional<Vec2> PlayButton() {
  SceneObject* button = Objects::Find("PlayButton");
  return button ? Eyes::TapPoint(button) : std::nullopt;
}

// Looks on at the end of every frame.
class Watch {
 public:
  Watch(double begun, bool sibling) : begun(begun), sibling(sibling) {}

  // The processor time of this thread between two looks is one frame's work; time spent waiting
  // does not count.
  void Look() {
    now = Seconds(CLOCK_MONOTONIC);
    double work = Seconds(CLOCK_THREAD_CPUTIME_ID);
    slowestFrame = std::max(slowestFrame, work - frameBegun);
    frameBegun = work;
    // A step that never gets done would otherwise keep the process running for ever. The exit code
    // 1 tells the caller that there are no figures.
    if (now > begun + 60) return Application::Quit(1);
    using Steps = std::vector<bool (Watch::*)()>;
    static const Steps inMainTitle = {&Watch::LobbyStands,  &Watch::LeaveAlone, &Watch::EnterLevel,
                                      &Watch::LevelStands,  &Watch::LeaveAlone, &Watch::FindWord,
                                      &Watch::ReportFlight, &Watch::End};
    static const Steps inSibling = {&Watch::LobbyStands, &Watch::LeaveAlone, &Watch::LetPlay, &Watch::End};
    const Steps& steps = sibling ? inSibling : inMainTitle;
    // At most one step is finished per frame, and after the last one nothing is left to call.
    if (step < steps.size() && now >= next && (this->*steps[step])()) step++;
  }

 private:
  // Each step says whether it is done.
  bool LobbyStands() {
    // The button may not exist yet or have no point to tap; both mean another look in the next
    // frame.
    if (!PlayButton()) return false;
    std::printf("%g ", now - begun);
    next = now + 3;  // until everything has flown in
    return true;
  }
  bool LeaveAlone() {
    // Notes the processor time of all threads. Ten seconds later the next step begins with
    // ReportRest, which prints what was added since.
    worked = Seconds(CLOCK_PROCESS_CPUTIME_ID);
    next = now + 10;
    return true;
  }
  void ReportRest() { std::printf("%g ", Seconds(CLOCK_PROCESS_CPUTIME_ID) - worked); }
  bool EnterLevel() {
    ReportRest();
    App::Player().level = 300;
    Script::Begin({"pet", "AMBER", "4"});  // by then everybody has her
    if (auto point = PlayButton()) Hands::Tap(*point);
    tapped = now;
    return true;
  }
  bool LevelStands() {
    // FindWord uses the instance without asking again, so this step must come before it.
    if (!WordRegion::Instance() || !WordRegion::Instance()->IsReady()) return false;
    std::printf("%g ", (now - tapped) * 1000);
    next = now + 2;
    return true;
  }
  bool FindWord() {
    ReportRest();
    WordRegion::Instance()->CheckAnswer(WordRegion::Instance()->GetHiddenWords().back());
    // Forgets the slower frames of before. The work of CheckAnswer still counts, in the next
    // frame, because Look took its time before it called this step.
    slowestFrame = 0;
    next = now + 1;  // its letters fly
    return true;
  }
  // Each sibling has its own way into a level, which its own player knows.
  bool LetPlay() {
    ReportRest();
    SceneObject::Create("AutopilotManager")->Add<AutopilotManager>()->AddInstruction({"PlayButton"}, true);
    next = now + 15;
    return true;
  }
  bool ReportFlight() {
    std::printf("%g ", slowestFrame * 1000);
    return true;
  }
  bool End() {
    std::printf("%g\n", PeakMegabytes());
    Application::Quit();
    return true;
  }

  double begun;
  bool sibling;
  double now = 0, next = 0, worked = 0, tapped = 0;
  double frameBegun = 0, slowestFrame = 0;
  size_t step = 0;
};
}  // namespace

int PlayLobby(const std::string& title, double begun) {
  TemporaryFolder folder;
  Options::current.title = title;
  Options::current.width = 1080;
  Options::current.height = 1920;
  Options::current.sized = true;
  Options::current.data = folder.path;
  Options::current.server = Options::ownServer;  // as people play
  Options::current.greetings = false;            // behind a window the scene would stand still
  // Keeps whatever follows this variable inside the temporary folder, away from the user's own
  // data.
  setenv("XDG_DATA_HOME", folder.path.c_str(), 1);
  if (!GameLoop::Open(true) && !GameLoop::Open(false)) return 1;
  Culture::SetDevice(Device::Locale());
  Watch watch(begun, title != "Quillora");
  // Holds the watch by reference; being declared after it, the hook goes first.
  Frame::Hook look(Frame::Step::Flush, [&] { watch.Look(); });
  GameLoop::Begin();
  GameLoop::Run();
  GameLoop::Close();
  return Application::ExitCode();
}
