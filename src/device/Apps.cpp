#include <SDL.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <atomic>
#include <regex>
#include <thread>

#include "device/Device.h"
#include "device/Phone.h"
#include "engine/app/Options.h"
#include "engine/log/Log.h"
#include "engine/storage/Resources.h"

namespace {
// Starts that title beside this one, in a window of its own. Gives what ends it; none where there is no such title, or
// nobody who could play it.
std::function<void()> Start(const std::string& title, const std::string& server) {
  bool canBeSeen = SDL_WasInit(SDL_INIT_VIDEO) && !Phone::person;
  if (!canBeSeen || !Resources::Has("game/" + title + "/WordApp_" + title)) return {};
  const Options& own = Options::current;
  std::vector<std::string> words = {"quillora",
                                    "--title",
                                    title,
                                    "--data",
                                    own.phone.empty() ? own.data : own.phone,
                                    "--server",
                                    server.empty() ? "none" : server,
                                    "--size",
                                    std::to_string(own.width) + "x" + std::to_string(own.height)};
  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  pid_t process = 0;
  if (posix_spawn(&process, "/proc/self/exe", nullptr, nullptr, arguments.data(), environ) != 0) return {};

  auto runs = std::make_shared<std::atomic<bool>>(true);
  std::thread([=] {
    waitpid(process, nullptr, 0);
    if (!runs->exchange(false)) return;
    SDL_Event back{};  // the key that takes the way out of the sheet; the game sleeps until something happens
    back.type = SDL_KEYDOWN;
    back.key.keysym.sym = SDLK_ESCAPE;
    SDL_PushEvent(&back);
  }).detach();
  return [=] {
    if (runs->exchange(false)) kill(process, SIGTERM);
  };
}
}  // namespace

// The other apps on the phone. All it has are those that were installed from their store pages.
bool Device::HasApp(const std::string& package) {
  return std::ranges::count(Phone::RecallList("apps"), Json(package)) > 0;
}

void Device::OpenApp(const std::string& package, const std::string& referrer, const std::string& server) {
  // Names come from servers, and a phone's store would search for anything.
  static const std::regex form("[A-Za-z]\\w*(\\.[A-Za-z]\\w*)+");
  if (!std::regex_match(package, form)) return Log::Warning("refused to open the app " + package);
  Phone::Remember("opened", package + " " + referrer);
  std::string name = package.substr(package.rfind('.') + 1);
  name[0] = char(std::toupper(name[0]));
  Phone::Sheet sheet{.title = name, .choices = {{"back", Phone::Words("Back to the game", "Volver al juego"), {}}}};
  if (HasApp(package)) {
    sheet.text = Phone::Words("This is where the other game would be.", "Aquí estaría el otro juego.");
    if (auto end = Start(name, server)) {
      sheet.text = Phone::Words("The other game is open.", "El otro juego está abierto.");
      sheet.choices.front().chosen = end;
    }
  } else {
    sheet.text = Phone::Words("In the phone's store, free.", "En la tienda del teléfono, gratis.");
    auto install = [package] {
      std::vector<Json> apps = Phone::RecallList("apps");
      apps.push_back(package);
      Phone::Remember("apps", Json::Array(apps));
    };
    sheet.choices.insert(sheet.choices.begin(), {"install", Phone::Words("Install", "Instalar"), install});
  }
  Phone::Show(std::move(sheet));
}
