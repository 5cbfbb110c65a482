/*
 * Offers the daily challenge in two places, as an entry of the feature menu and as a card in the
 * lobby. Both lead to Open, which notes for analytics where the player came from and shows the
 * popup, or a message when there is no economy yet. The menu entry opens at once, while the card
 * asks the server first and opens when the answer comes.
 */
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "economy/GameEcon.h"
#include "engine/controls/Button.h"
#include "engine/input/Eyes.h"
#include "engine/interface/Image.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/featuremenu/WGFeatureMenu.h"
#include "ui/windows/WGMessagePopup.h"

namespace {
using Helper = WGDailyChallengeManagerHelper;

// Without what the server says there is no level and no price.
void Open() {
  bool inLobby = App::Title().GetActiveSceneType() == SceneType::Lobby,
       morning = Helper::MorningChallengeAvailableNow();
  AmplitudePluginHelper::lastFeatureAccessPoint =
      inLobby ? (morning ? "dc_lobbymenu_morning_button" : "dc_lobbymenu_evening_button")
              : (morning ? "dc_gameplaypause_morningdcready_banner" : "dc_gameplaypause_eveningdcready_banner");
  if (WGDailyChallengeManager::Instance()->HasEconomy())
    App::Title().ShowPaneMonolith("WGDailyChallengeV2Popup", false);
  else
    WGMessagePopup::ShowInternetRequired();
}

const FeatureMenuEntry entry(MenuPlace::DailyChallenge, []() -> std::optional<FeatureMenuItemConfig> {
  int listedFrom = App::GetGameEcon().dcButtonDisplayLevel;
  // A negative level keeps the entry out altogether. If it is listed from 5 and unlocked at 10,
  // levels 5 to 9 see it disabled; if it is listed from 20, the smaller number counts and it
  // appears at 10.
  if (!WGDailyChallengeManager::IsInThisGame() || listedFrom < 0 ||
      App::Title().PlayerLevel() < std::min(listedFrom, WGDailyChallengeManager::unlockLevel))
    return {};
  return FeatureMenuItemConfig{.itemSprite = "emblems/daily",
                               .color = "blue",
                               .featureNameText = Localization::Localize("daily_challenge_upper", "Daily Challenge"),
                               .enabled = App::Title().PlayerLevel() >= WGDailyChallengeManager::unlockLevel,
                               .featureUnlockLevel = WGDailyChallengeManager::unlockLevel,
                               .featureActionable = WGDailyChallengeManager::FeatureAvailable() &&
                                                    !WGDailyChallengeManager::CurrentChallengeComplete(),
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 // Returns before CloseWindow, so the menu stays open.
                                 if (menu.HasNoInternet()) return;
                                 Open();
                                 menu.CloseWindow();
                               }};
});
}  // namespace

// The card in the lobby shows whether a sun or a moon waits there.
class WGDailyChallengeButton : public Component {
 public:
  static void Describe(Members<WGDailyChallengeButton>& m) {
    using B = WGDailyChallengeButton;
    m.field("iconImage", &B::iconImage).field("checkMark", &B::checkMark).field("badge", &B::badge);
    // Registers the handler under the same names to which Created subscribes; a new notification
    // needs only an entry in news.
    for (const char* name : news) m.handler(name, &B::UpdateButtonState);
  }

 private:
  static constexpr const char* news[] = {"OnLocalize", "OnLevelUp", "OnServerSync", "OnDailyChallengeDataUpdate",
                                         "OnDailyChallengeDataReady"};

  void Created() override {
    for (const char* name : news) NotificationCenter::AddObserver(this, name);
    object->Get<Button>()->clicked.Add(this, &WGDailyChallengeButton::OnClick_DailyChallenge);
    UpdateButtonState();
  }
  void Destroyed() override {
    // The request can outlast the card, and its answer would then reach a destroyed component. The
    // manager itself may already be gone.
    if (auto* manager = WGDailyChallengeManager::Instance())
      manager->UnregisterRequestCallback({this, &WGDailyChallengeButton::OnComplete});
  }

  void UpdateButtonState() {
    // The card stays subscribed while it is hidden, so a later notification such as a level-up can
    // bring it back.
    object->SetActive(WGDailyChallengeManager::FeatureAvailable());
    if (!object->IsActive()) return;
    bool done = WGDailyChallengeManager::CurrentChallengeComplete();
    iconImage->picture = Helper::MorningChallengeAvailableNow() ? "daily/sun" : "daily/moon";
    checkMark->SetActive(done);
    badge->SetActive(!done);
  }

  void OnClick_DailyChallenge() {
    // Has to come before the request: without a connection OnComplete runs inside that call, and
    // disabling the button afterwards would leave it so.
    object->Get<Button>()->interactable = false;
    WGDailyChallengeManager::Instance()->RequestServerUpdate({this, &WGDailyChallengeButton::OnComplete});
  }
  // Success does not matter here, because Open looks for an economy itself and one from an earlier
  // answer will do.
  void OnComplete(bool) {
    object->Get<Button>()->interactable = true;
    if (Eyes::TapPoint(object)) Open();  // else the player has gone elsewhere meanwhile
  }

  Ref<Image> iconImage;
  Ref<SceneObject> checkMark, badge;
};
REGISTER(WGDailyChallengeButton, Component);
