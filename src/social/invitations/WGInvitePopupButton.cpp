#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "social/invitations/WGInvite.h"
#include "social/invitations/WGInviteManager.h"
#include "ui/buttons/MyButton.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/WGUnlockableUIElement.h"
#include "ui/windows/WGMessagePopup.h"

// Leads to the invitations. It stands beside a button that checks the connection.
class WGInvitePopupButton : public MyButton {
 public:
  static void Describe(Members<WGInvitePopupButton>& m) {
    m.field("closeCurrentWindow", &WGInvitePopupButton::closeCurrentWindow)
        .handler("OnKnobsRead", &WGInvitePopupButton::HideWhereOff);
  }

 private:
  void Created() override {
    object->Get<PaneNetworkedButton>()->onConnectionClick = {this, &WGInvitePopupButton::OnPingDone};
    NotificationCenter::AddObserver(this, "OnKnobsRead");
    HideWhereOff();
  }
  void HideWhereOff() { object->SetActive(WGInviteManager::IsEnabled()); }

  // The invitations lead on to where the window that they replace would have led.
  void OnPingDone(bool connected) {
    auto* around = object->GetAbove<WGWindow>();
    if (!connected) {
      Component* message = WGMessagePopup::ShowInternetRequired({}, true);
      return around ? around->GiveWayTo(message) : void();
    }
    auto* window = App::Title().ShowPaneMonolith<WGInvite>(true);  // maybe one that has waited with a reward
    if (!window || !closeCurrentWindow || !around) return;
    window->Action_OnClose = std::exchange(around->Action_OnClose, {});
    around->CloseWindow();
  }

  bool closeCurrentWindow = false;
};
REGISTER(WGInvitePopupButton, MyButton);

// Whether there is an entry for them in the menus.
class UnlockableUIFriendInviter : public WGUnlockableUIElement {
  bool FeatureHidden() const override {
    const int level = App::GetGameEcon().friendInvButtonDisplayLevel;
    return !App::Title().SupportsFriendInviter() || level < 0 || App::Title().PlayerLevel() < level;
  }
};
REGISTER(UnlockableUIFriendInviter, WGUnlockableUIElement);
