#include "core/NotificationCenter.h"
#include "social/accounts/FacebookPlugin.h"
#include "ui/windows/WGWindow.h"

// Asks for the player's account before something is told there.
class ShareFacebookAchievementPopup : public WGWindow {
 public:
  static void Describe(Members<ShareFacebookAchievementPopup>& m) {
    m.handler("ShareClicked", &ShareFacebookAchievementPopup::ShareClicked)
        .handler(FacebookPlugin::OnFacebookPluginUpdate, &ShareFacebookAchievementPopup::OnNews);
  }

 private:
  void Created() override {
    WGWindow::Created();
    NotificationCenter::AddObserver(this, FacebookPlugin::OnFacebookPluginUpdate);
  }
  void ShareClicked() {
    if (!FacebookPlugin::TaskComplete(FacebookPlugin::FBTasks::TASK_LOGIN)) {
      triggered = true;
      return FacebookPlugin::PerformFirstAvailableTask();
    }
    Publish();
  }
  void OnNews(const Notification& news) {
    using Request = FacebookPlugin::FBRequest;
    if (!triggered || news.Get<Request>("request", Request::USER_INFO) != Request::LOGIN) return;
    news.Get<bool>("success") ? Publish() : CloseWindow();
  }
  void Publish() {
    FacebookPlugin::PerformTask(FacebookPlugin::FBTasks::PUBLISH);
    CloseWindow();
  }

  bool triggered = false;
};
REGISTER(ShareFacebookAchievementPopup, WGWindow);
