#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "offers/WGSubscriptionPopup.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGMessagePopup.h"

// Offers the golden ticket in the lobby's corner. Whoever has one finds that in its place.
class QZASubscriptionEntryButton : public Component {
  using Ticket = WGSubscriptionManager::Ticket;

  void Created() override {
    object->Get<PaneNetworkedButton>()->onConnectionClick = {this, &QZASubscriptionEntryButton::OnClickButton};
    WGSubscriptionManager::onChanged.Add(this, &QZASubscriptionEntryButton::UpdateButtonStatus);
    UpdateButtonStatus();
  }

  void UpdateButtonStatus() {
    object->SetActive(
        !WGSubscriptionManager::IsActive(Ticket::Golden) && !WGSubscriptionManager::IsActive(Ticket::Silver) &&
        GameEcon::IsEnabledAndLevelMet(App::Title().PlayerLevel(), App::GetGameEcon().leaguesUnlockLevel));
  }

  void OnClickButton(bool connected) {
    if (!connected) return void(WGMessagePopup::ShowInternetRequired());
    WGSubscriptionManager::subEntryPoint = TrackerPurchasePoints::GT_button_lobby;
    WGSubscriptionPopup::Show(Ticket::Golden);
  }
};
REGISTER(QZASubscriptionEntryButton, Component);
