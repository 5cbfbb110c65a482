#include "services/requests/UpdatePrompt.h"

#include <algorithm>
#include <regex>

#include "core/app/App.h"
#include "core/records/JsonDictionary.h"
#include "core/titles/GameBehavior.h"
#include "device/Device.h"
#include "device/DeviceIdPlugin.h"
#include "engine/controls/Button.h"
#include "engine/values/Strings.h"
#include "player/Player.h"
#include "ui/windows/WGWindowManager.h"

// Says that there is a newer version, and leads to the store.
class WGUpdatePromptPopup : public WGWindow {
 public:
  void SetupUpdate(const std::string& url, bool mustUpdate) {
    currentUrl = url;
    closeButton->object->SetActive(!mustUpdate);
    if (mustUpdate) IgnoreBack();
  }

  static void Describe(Members<WGUpdatePromptPopup>& m) {
    m.field("update_button", &WGUpdatePromptPopup::updateButton)
        .field("close_button", &WGUpdatePromptPopup::closeButton);
  }

 private:
  void Created() override {
    WGWindow::Created();
    updateButton->clicked.Add({this, [this] { Device::OpenAddress(currentUrl); }});
    closeButton->clicked.Add(this, &WGUpdatePromptPopup::CloseWindow);
  }

  Ref<Button> updateButton, closeButton;
  std::string currentUrl;
};
REGISTER(WGUpdatePromptPopup, WGWindow);

namespace {
constexpr const char* seenKey = "device_version_code";  // a number that stands for the last announcement

using Version = std::vector<int>;  // 1.10 is later than 1.9

// All that a text names, without the zeros at their ends: 11 is 11.0.
std::vector<Version> Versions(const std::string& text) {
  static const std::regex form("\\d{1,9}(\\.\\d{1,9})*");
  std::vector<Version> found;
  for (std::sregex_iterator at(text.begin(), text.end(), form), end; at != end; ++at) {
    Version version;
    for (const std::string& part : Strings::Split(at->str(), ".")) version.push_back(std::stoi(part));
    while (!version.empty() && version.back() == 0) version.pop_back();
    found.push_back(version);
  }
  return found;
}

// The same on every device, as the number travels with the player.
int Hash(const std::string& text) {
  uint32_t hash = 2166136261;
  for (unsigned char letter : text) hash = (hash ^ letter) * 16777619;
  return static_cast<int>(hash);
}
}  // namespace

UpdatePrompt::Announcement::Announcement(const std::string& text, const std::string& client) {
  std::vector<Version> announced = Versions(text), own = Versions(client);
  Version present = own.empty() ? Version() : own.front();
  bool isForOthers = text.find("skip") != text.npos || std::ranges::count(announced, present) > 0;
  isNewer = !isForOthers && !announced.empty() && announced.front() > present;
  mustUpdate = isNewer && text.find("force") != text.npos;
}

void UpdatePrompt::Init(const JsonDictionary& configuration) {
  std::string text = configuration.GetString("android_version_code");
  auto& stats = App::Player().playerStats;
  if (text.empty()) {
    // Whoever was here before there was any newer version hears of the first one, too.
    if (stats.try_emplace(seenKey, Hash(text)).second) App::Player().SaveState();
    return;
  }
  // Before the first lobby there are no windows; the next answer of the server comes soon enough.
  if (!WGWindowManager::Instance()) return;
  Announcement announced(text, DeviceIdPlugin::GetClientVersion());
  if (!announced.mustUpdate) {
    auto seen = stats.find(seenKey);
    bool isFirst = seen == stats.end();  // whoever has just installed the game has the version that there is
    if (!isFirst && seen->second == Hash(text)) return;
    stats[seenKey] = Hash(text);
    App::Player().SaveState();
    if (isFirst || !announced.isNewer) return;
  }
  if (auto* window = App::Title().ShowPaneMonolith<WGUpdatePromptPopup>(false))
    window->SetupUpdate(configuration.GetString("android_url"), announced.mustUpdate);
}
