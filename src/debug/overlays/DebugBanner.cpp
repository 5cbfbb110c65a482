/*
 * Shows a fixed line with the player's flags and below it messages that vanish by themselves, on
 * company devices only. The first banner survives scene changes and sets everything up in Created.
 * From then on FrameSkipper refreshes the fixed line, while notifications reach UpdateDynamicLog
 * and ToggleDebugBanner by the names given in Describe. Each message is a new copy of
 * dynamicLogPrefab, removed after dynamicLogTime.
 */
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "core/time/FrameSkipper.h"
#include "engine/interface/Text.h"
#include "player/Player.h"

// One line of the banner.
class DebugBannerLog : public Component {
 public:
  void Setup(const std::string& text) {
    // The prefab's data connects log. A component freshly added by GetOrAdd has none, and its line
    // keeps the text it came with.
    if (log) log->text = text;
  }
  static void Describe(Members<DebugBannerLog>& m) {
    m.field("log", &DebugBannerLog::log).handler("Remove", &DebugBannerLog::Remove);
  }

 private:
  void Remove() { object->Destroy(); }

  Ref<Text> log;
};
REGISTER(DebugBannerLog, Component);

// Tells developers what the game server thinks of the player, and for a moment what it has complained about.
class DebugBanner : public Component {
 public:
  static void Describe(Members<DebugBanner>& m) {
    m.field("staticBanner", &DebugBanner::staticBanner)
        .field("staticBannerText", &DebugBanner::staticBannerText)
        .field("dynamicBanner", &DebugBanner::dynamicBanner)
        .field("dynamicLogPrefab", &DebugBanner::dynamicLogPrefab)
        .field("dynamicLogTime", &DebugBanner::dynamicLogTime)
        .handler("UpdateDynamicLog", &DebugBanner::UpdateDynamicLog)
        .handler("ToggleDebugBanner", &DebugBanner::ToggleDebugBanner);
  }

 private:
  void Created() override {
    // The flag is static and not reset, so a further banner, as from a scene loaded again, removes
    // itself.
    if (isInitialized || !CompanyDevices::Instance().CompanyDevice()) return object->Destroy();
    isInitialized = true;
    object->Survive();
    staticBannerText->text = "";
    object->GetOrAdd<FrameSkipper>()->updateLogic = Action(this, &DebugBanner::UpdateStaticBanner);
    dynamicBanner->DestroyChildren();
    NotificationCenter::AddObserver(this, "UpdateDynamicLog");
    NotificationCenter::AddObserver(this, "ToggleDebugBanner");
  }

  void UpdateStaticBanner() {
    const Player& player = App::Player();
    // The spaces stay when a flag is missing: a mere troll reads " Troll ". The std::string in
    // front is needed, as two character pointers cannot be added.
    staticBannerText->text = std::string(player.isHacker ? "Hacker" : "") + " " + (player.isTroll ? "Troll" : "") +
                             " " + (player.NetworkPurchaser() ? "NetworkPurchaser" : "");
  }

  void UpdateDynamicLog(const Notification& notification) {
    SceneObject* line = dynamicLogPrefab->Instantiate(dynamicBanner.get(), true);
    DebugBannerLog* log = line->GetOrAdd<DebugBannerLog>();
    log->Setup(notification.Get<std::string>("e"));
    log->CallLater("Remove", dynamicLogTime);
  }

  void ToggleDebugBanner() {
    // The static part decides for both, so they are in step after each toggle.
    bool shown = staticBanner->IsActiveInHierarchy();
    staticBanner->SetActive(!shown);
    dynamicBanner->SetActive(!shown);
  }

  Ref<SceneObject> staticBanner, dynamicBanner, dynamicLogPrefab;
  Ref<Text> staticBannerText;
  float dynamicLogTime = 3;

  static inline bool isInitialized = false;
};
REGISTER(DebugBanner, Component);
