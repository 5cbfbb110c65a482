#include "core/Command.h"
#include "core/NotificationCenter.h"
#include "engine/objects/Scene.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Time.h"

namespace {
void Tell(const std::string& what, const std::string& name) {
  std::printf("frame %3d  %s %s\n", static_cast<int>(Time::frame), what.c_str(), name.c_str());
  std::fflush(stdout);
}

// From here on scenes, notifications and sounds are printed as they come; before `start` it shows the order of
// start-up.
const Script::EarlyCommand trace("trace", [](const Script::Words&) {
  Scenes::loaded.Add([](Scene& scene, Scenes::Mode) { Tell("loaded", scene.name); });
  Scenes::unloaded.Add([](Scene& scene) { Tell("unloaded", scene.name); });
  NotificationCenter::posted.Add([](const Notification& notification) { Tell("posted", notification.name); });
  Sounds::begun.Add([](const SoundFile& sound) { Tell("sound", sound.name); });
  return Script::Work();
});
}  // namespace
