/*
 * Answers a game's questions about its phone from SDL, the Linux system and the program's own
 * options. The functions stand alone and share no variables, but SystemId keeps its result in the
 * store and OpenAddress leaves a note in the phone's memory. What cannot be found out mostly comes
 * back as an empty text or a default, not as an error.
 */
#include <SDL.h>
#include <sys/utsname.h>

#include <filesystem>
#include <random>
#include <set>

#include "device/Device.h"
#include "device/Phone.h"
#include "engine/app/Options.h"
#include "engine/input/Keys.h"
#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"

// Draws 16 hexadecimal digits on the first call and stores them, since a new id at each start
// would make the player look like a new device.
std::string Device::SystemId() {
  std::string id = Store::GetText("device_system_id");
  if (id.empty()) {
    constexpr const char* digits = "0123456789abcdef";
    std::random_device chance;
    for (int i = 0; i < 16; i++) id += digits[chance() % 16];
    Store::SetText("device_system_id", id);
  }
  return id;
}

std::string Device::Model() { return "Desktop"; }

std::string Device::SystemVersion() {
  utsname system;
  return uname(&system) == 0 ? system.release : "";
}

// The game draws without a graphics card.
Device::Hardware Device::GetHardware() {
  utsname system;
  std::string processor = uname(&system) == 0 ? system.machine : "";
  return {processor, SDL_GetCPUCount(), SDL_GetSystemRAM(), 0, "none", "none"};
}

// The option wins, then the first of the system's preferred languages, then "en-US". Language "es"
// with country "MX" gives "es-MX", and without a country just "es".
std::string Device::Locale() {
  if (const std::string& asked = Options::current.language; !asked.empty()) return asked;
  std::string locale;
  if (SDL_Locale* preferred = SDL_GetPreferredLocales()) {
    if (preferred->language) locale = preferred->language;
    if (preferred->language && preferred->country) locale += std::string("-") + preferred->country;
    // SDL hands over the whole list as one block, so this single call frees every entry.
    SDL_free(preferred);
  }
  return locale.empty() ? "en-US" : locale;
}

std::string Device::HardwareAddress() {
  std::error_code error;
  // Directories are listed in no fixed order. The sorted set makes the choice the same each time
  // while the interfaces stay the same.
  std::set<std::filesystem::path> networks;
  for (auto& network : std::filesystem::directory_iterator("/sys/class/net", error)) networks.insert(network.path());
  for (auto& network : networks) {
    // An address that cannot be read becomes empty and is passed over like one of zeros.
    std::string address(Strings::Trim(Disk::Read(network / "address").value_or("")));
    if (address.find_first_not_of("0:") != address.npos) return address;  // the loopback has only zeros
  }
  return {};
}

// Goes by the option alone and tests no connection. Adverts and the social network depend on it,
// so running without a server takes them offline too.
bool Device::HasNetwork() { return !Options::current.server.empty(); }

void Device::KeepScreenOn(bool value) { value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

// Addresses come from servers and links too, and the desktop would also run programs and open files.
void Device::OpenAddress(std::string_view url) {
  bool allowed = false;
  for (std::string_view scheme : {"https://", "http://", "mailto:"}) allowed |= Strings::Lower(url).starts_with(scheme);
  if (!allowed) return Log::Warning("refused to open the address " + std::string(url));
  // A script's player has no use for a browser.
  if (Options::current.commands < 0 && SDL_OpenURL(std::string(url).c_str()) != 0)
    return Log::Warning("cannot open " + std::string(url) + ": " + SDL_GetError());
  // Scripts get here without a browser and can read the full address from the memory. The sheet
  // shows it only up to the first "?" or "#".
  Phone::Remember("opened", std::string(url));
  Phone::Show({.title = Phone::Words("Opened outside of the game", "Abierto fuera del juego"),
               .text = std::string(url.substr(0, url.find_first_of("?#"))),
               .choices = {{"back", Phone::Words("Back to the game", "Volver al juego"), {}}}});
}

std::string Device::Clipboard() {
  // The buffer belongs to the caller, so it is copied and then freed.
  char* text = SDL_GetClipboardText();
  std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

void Device::SetClipboard(const std::string& text) { Keys::Copy(text); }
