#include "Lobby.h"

#include <stdlib.h>
#include <time.h>

#include <cstdio>
#include <fstream>

#include "device/Device.h"
#include "engine/Common.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/GameLoop.h"
#include "engine/app/Options.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Culture.h"

namespace {
double Seconds(clockid_t clock) {
  timespec now{};
  clock_gettime(clock, &now);
  return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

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
  explicit Watch(double begun) : begun(begun) {}

  void Look() {
    double now = Seconds(CLOCK_MONOTONIC);
    if (now > begun + 60) return Application::Quit(1);
    if (now < next) return;
    switch (step++) {
      case 0:
        if (!PlayButton()) {
          step = 0;
          return;
        }
        std::printf("%g ", now - begun);
        next = now + 3;  // until everything has flown in
        return;
      case 1:
        worked = Seconds(CLOCK_PROCESS_CPUTIME_ID);
        next = now + 10;
        return;
      case 2:
        std::printf("%g ", Seconds(CLOCK_PROCESS_CPUTIME_ID) - worked);
        if (auto point = PlayButton()) Hands::Tap(*point);
        next = now + 2;
        return;
      default:
        std::printf("%g\n", PeakMegabytes());
        Application::Quit();
    }
  }

 private:
  double begun, next = 0, worked = 0;
  int step = 0;
};
}  // namespace

int PlayLobby(double begun) {
  char folder[] = "/tmp/quillora-XXXXXX";
  if (!mkdtemp(folder)) return 1;
  Options::current.data = folder;
  Options::current.server = Options::ownServer;  // as people play
  setenv("XDG_DATA_HOME", folder, 1);
  if (!GameLoop::Open(true) && !GameLoop::Open(false)) return 1;
  Culture::SetDevice(Device::Locale());
  Watch watch(begun);
  Frame::Hook look(Frame::Step::Flush, [&] { watch.Look(); });
  GameLoop::Begin();
  GameLoop::Run();
  GameLoop::Close();
  std::filesystem::remove_all(folder);
  return Application::ExitCode();
}
