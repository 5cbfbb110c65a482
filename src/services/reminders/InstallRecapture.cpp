#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "engine/app/Application.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/DeviceClock.h"
#include "phone/LocalNotificationsPlugin.h"
#include "player/Player.h"
#include "player/StorageManager.h"
#include "tracking/TrackingComponent.h"

// Calls back those who leave a moment after the first start, with what the game server has to say to them. Titles that
// do this have it among their managers.
class InstallRecapture : public Component {
 public:
  static void Describe(Members<InstallRecapture>& m) { m.handler("OnServerSync", &InstallRecapture::OnServerSync); }

 private:
  void Created() override {
    NotificationCenter::AddObserver(this, "OnServerSync");
    Application::paused.Add(this, &InstallRecapture::OnPause);
    Application::quitting.Add(this, &InstallRecapture::BlastRecaptureNotification);
  }

  // Once a run.
  void OnServerSync() {
    Json told = App::Storage().GetKnobs().GetInstallRecapture()["notification"];
    if (!told.IsObject()) return;
    knobs = JsonDictionary(told);
    isFeatureEnabled = knobs.GetBool("enable") && App::Player().lifetimePlays < 2;
    NotificationCenter::RemoveObserver(this, "OnServerSync");
  }

  void OnPause(bool paused) {
    if (paused && !InAppPurchasesManager::inPurchaseIntent) BlastRecaptureNotification();
  }

  void BlastRecaptureNotification() {
    bool isSentOut = TrackingComponent::LastIntent() != TrackingComponent::AppPauseIntent::None;
    if (!isFeatureEnabled || isSentOut || App::Player().level > knobs.GetInt("level")) return;
    LocalNotificationsPlugin::PostNotification(
        NotificationType::INSTALL_RECAPTURE, DeviceClock::UtcNow().AddSeconds(5), knobs.GetString("message"),
        {.extraData = Json::Object({{"url", knobs.GetString("url")}, {"notification_type", "install_recapture"}}),
         .imageUrl = knobs.GetString("image")});
    isFeatureEnabled = false;
  }

  JsonDictionary knobs;  // message, image, url, and the highest level of those who are called
  bool isFeatureEnabled = false;
};
REGISTER(InstallRecapture, Component);
