#include "core/NotificationCenter.h"
#include "net/ServerHandler.h"
#include "social/invitations/WGScreenshotter.h"
#include "ui/buttons/MyButton.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGMessagePopup.h"

// Shares a picture of the screen. While the game server doesn't answer the sign that says so stands in its place.
class WGScreenshotButton : public MyButton {
 public:
  static void Describe(Members<WGScreenshotButton>& m) {
    m.handler("OnServerFailed", &WGScreenshotButton::OnServerFailed)
        .handler("OnServerResponded", &WGScreenshotButton::OnServerResponded);
  }

 private:
  void Created() override {
    object->Get<PaneNetworkedButton>()->onConnectionClick = {this, &WGScreenshotButton::OnClick};
    for (const char* news : {"OnServerFailed", "OnServerResponded"}) NotificationCenter::AddObserver(this, news);
    ServerHandler* server = ServerHandler::Instance();
    object->SetActive(!server || !server->HasFailed());
  }
  void OnServerFailed() { object->SetActive(false); }
  void OnServerResponded() { object->SetActive(true); }

  void OnClick(bool connected) {
    if (!connected) return void(WGMessagePopup::ShowInternetRequired());
    WGScreenshotter& camera = *WGScreenshotter::Instance();
    camera.onScreenshotTaken = {&camera, &WGScreenshotter::ClearScreenshot};
    camera.DoTakeScreenshot(true);
  }
};
REGISTER(WGScreenshotButton, MyButton);
