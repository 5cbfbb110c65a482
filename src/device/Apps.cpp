#include <algorithm>
#include <regex>

#include "device/Device.h"
#include "device/Phone.h"
#include "engine/log/Log.h"

// The other apps on the phone. All it has are those that were installed from their store pages.
bool Device::HasApp(const std::string& package) {
  return std::ranges::count(Phone::RecallList("apps"), Json(package)) > 0;
}

void Device::OpenApp(const std::string& package, const std::string& referrer) {
  // Names come from servers, and a phone's store would search for anything.
  static const std::regex form("[A-Za-z]\\w*(\\.[A-Za-z]\\w*)+");
  if (!std::regex_match(package, form)) return Log::Warning("refused to open the app " + package);
  Phone::Remember("opened", package + " " + referrer);
  std::string name = package.substr(package.rfind('.') + 1);
  name[0] = char(std::toupper(name[0]));
  Phone::Sheet sheet{.title = name, .choices = {{"back", Phone::Words("Back to the game", "Volver al juego"), {}}}};
  if (HasApp(package)) {
    sheet.text = Phone::Words("This is where the other game would be.", "Aquí estaría el otro juego.");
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
