#include <unistd.h>

#include <cstdio>
#include <cstdlib>

#include "app/SeparateTitles.h"
#include "debug/autopilot/Autoplay.h"
#include "device/Device.h"
#include "device/LaunchLinks.h"
#include "engine/app/Application.h"
#include "engine/app/GameLoop.h"
#include "engine/app/Options.h"
#include "engine/storage/Resources.h"
#include "engine/values/Culture.h"
#include "levels/LevelPrinter.h"
#include "script/Player.h"
#include "script/Runner.h"

namespace {
// Where no window can be opened, the game shows what it can do by playing a little on its own.
int PlayOffScreen() {
  Options& options = Options::current;
  if (options.pictures.empty()) options.pictures = std::filesystem::absolute("pictures");
  std::error_code failed;
  std::filesystem::create_directories(options.pictures, failed);
  if (access(options.pictures.c_str(), W_OK) != 0) {
    std::fprintf(stderr, "There is no display, and no pictures can be saved in %s. --pictures names another folder.\n",
                 options.pictures.c_str());
    return 1;
  }
  std::printf("There is no display, so the game plays off-screen and leaves pictures in %s\n",
              options.pictures.c_str());
  std::string own = "game/" + options.title + "/scripts/off-screen";
  options.script = Resources::File(Resources::Has(own) ? own : "scripts/off-screen");
  options.data.clear();
  options.language = Device::Locale();
  return Script::Run();
}

int Run() {
  const Options& options = Options::current;
  if (!options.levels.empty()) return LevelPrinter::Print(options.title, options.levels, options.language);
  if (!options.script.empty()) return Script::Run();
  if (options.autoplay) return Autoplay::Run();
  bool scripted = options.commands >= 0;
  if (!GameLoop::Open(!scripted)) return PlayOffScreen();
  Culture::SetDevice(Device::Locale());
  if (!options.link.empty()) LaunchLinks::Open(options.link);
  if (scripted) {
    Script::Play();
  } else {
    GameLoop::Begin();
    GameLoop::Run();
  }
  GameLoop::Close();
  return Application::ExitCode();
}
}  // namespace

// All is saved when a run is over. Whatever still hangs then, such as a sound device, must not keep the process alive:
// the next start would find the player's data in use.
int main(int count, char** arguments) {
  Options::current = Options::Parse(count, arguments);
  SeparateTitles(Options::current);
  int code = Run();
  std::fflush(nullptr);
  std::_Exit(code);
}
