#include "core/app/App.h"
#include "core/resources/PrefabLoader.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/PurchasesHandler.h"
#include "net/ServerHandler.h"
#include "phone/LocalNotificationsPlugin.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/windows/WGWindowManager.h"

// The everyday settings: sound, music, reminders and the language.
class WGSettingsMiniPopup : public WGWindow {
 public:
  static void Describe(Members<WGSettingsMiniPopup>& m) {
    m.field("switches", &WGSettingsMiniPopup::switches).field("languageButton", &WGSettingsMiniPopup::languageButton);
  }

 private:
  void Created() override {
    WGWindow::Created();
    PurchasesHandler::onPurchaseCompleted.Add(this, &WGSettingsMiniPopup::OnPurchaseCompleted);
    reminded = LocalNotificationsPlugin::IsNotificationEnabled();
    const MetaGameBehavior& title = App::Title();
    languageButton->SetActive(title.SupportsSpanish());
    if (!title.SupportsMiniSettingsPopupSoundButtons()) return;
    for (const char* name : {"button_toggle_sound", "button_toggle_music", "button_toggle_notifications"})
      if (SceneObject* prefab = PrefabLoader::LoadPrefab("Settings", name)) prefab->Instantiate(switches.get());
  }

  void Disabled() override {
    ServerHandler* server = ServerHandler::Instance();
    if (server && reminded != LocalNotificationsPlugin::IsNotificationEnabled()) server->RequestDataFlush();
    WGWindow::Disabled();
  }
  void OnPurchaseCompleted(const PurchaseModel& purchase) {
    if (purchase.internalId.find("remove") != std::string::npos)
      CloseWindow();  // adverts are gone, and so is the way there
  }

  Ref<SceneObject> switches, languageButton;
  bool reminded = false;  // when it opened
};
REGISTER(WGSettingsMiniPopup, WGWindow);

static const PopupAction opensMini(WGConnectionlessType::SETTINGS_MINI,
                               [] { App::Title().ShowPaneMonolith("WGSettingsMiniPopup", false); });
