#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "phone/InstalledAppsPlugin.h"
#include "services/siblings/GameIcon.h"
#include "services/siblings/WGMoreGamesManager.h"
#include "ui/Localization.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindow.h"

// One of the games: its button plays it or leads to its page in the store.
class WGMoreGamesItem : public Component {
 public:
  Callback<bool, const InstalledAppsPlugin::GameApp&> opened;

  void SetParams(const InstalledAppsPlugin::GameApp& shown) {
    game = shown;
    gameName->text = game.uniqueName;
    icon->Load(game.assetName);
    installButton->object->SetActive(!game.isInstalled);
    installedGroup->object->SetActive(game.isInstalled);
  }

  static void Describe(Members<WGMoreGamesItem>& m) {
    m.field("gameName", &WGMoreGamesItem::gameName)
        .field("icon", &WGMoreGamesItem::icon)
        .field("installButton", &WGMoreGamesItem::installButton)
        .field("installedGroup", &WGMoreGamesItem::installedGroup);
  }

 private:
  void Created() override {
    for (auto& button : {installButton, installedGroup})
      button->onConnectionClick = {this, [this](bool connected) { opened(connected, game); }};
  }

  Ref<Text> gameName;
  Ref<GameIcon> icon;
  Ref<PaneNetworkedButton> installButton, installedGroup;
  InstalledAppsPlugin::GameApp game;
};
REGISTER(WGMoreGamesItem, Component);

// The studio's other games, and the coins that those on the device bring each day.
class WGMoreGamesPopup : public WGWindow {
 public:
  static void Describe(Members<WGMoreGamesPopup>& m) {
    using W = WGMoreGamesPopup;
    m.field("text_description", &W::description)
        .field("text_current_bonus", &W::currentBonus)
        .field("collectButton", &W::collectButton)
        .field("object_bonus_reward_box", &W::bonusRewardBox)
        .field("text_countdown_timer", &W::countdown)
        .field("coinsAnim", &W::coinsAnim)
        .field("item", &W::item)
        .handler("OnClick_CollectButton", &W::OnClick_CollectButton);
  }

 private:
  void Enabled() override {
    WGWindow::Enabled();
    const GameEcon& econ = App::GetGameEcon();
    description->text =
        FormatText(Localization::Localize("more_games_description", "Earn {0} coins every day for each game installed"),
                   FormatNumber(WGMoreGamesManager::AmountPerInstall(), econ.numberFormatInt));
    WGMoreGamesManager::refreshUI.Add(this, &WGMoreGamesPopup::UpdateUI);
    UpdateUI();
  }
  void Disabled() override {
    WGMoreGamesManager::refreshUI.Remove(this, &WGMoreGamesPopup::UpdateUI);
    WGMoreGamesManager::HandlePopupClosed();
    WGWindow::Disabled();
  }

  void UpdateUI() {
    bool canCollect = WGMoreGamesManager::CanCollect();
    int bonus = WGMoreGamesManager::GetTotalBonus();
    bonusRewardBox->SetActive(bonus > 0);
    currentBonus->text = FormatNumber(bonus, App::GetGameEcon().numberFormatInt);
    collectButton->SetActive(canCollect);
    countdown->object->SetActive(!canCollect);
    if (!canCollect) countdown->RunTo(WGMoreGamesManager::NextCollectTime(), {this, &WGMoreGamesPopup::UpdateUI});

    auto& games = InstalledAppsPlugin::Instance()->PackagesToCheck();
    for (size_t i = items.size(); i < games.size(); i++) {
      items.push_back(item->object->Instantiate(item->object->Parent())->Get<WGMoreGamesItem>());
      items[i]->opened = {this, &WGMoreGamesPopup::InstallOrPlayClicked};
    }
    for (size_t i = 0; i < items.size(); i++) {
      items[i]->object->SetActive(i < games.size());
      if (i < games.size()) items[i]->SetParams(games[i]);
    }
  }

  void OnClick_CollectButton() {
    if (!WGMoreGamesManager::CanCollect()) return;
    Decimal before = CurrencyController::GetBalance();
    WGMoreGamesManager::Collect();
    coinsAnim->SetCoinStartPosition(currentBonus->transform().Position());
    coinsAnim->Play(before, CurrencyController::GetBalance());
    UpdateUI();
  }

  void InstallOrPlayClicked(bool connected, const InstalledAppsPlugin::GameApp& game) {
    if (!connected && !game.isInstalled) return GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
    InstalledAppsPlugin::OpenApp(game.packageName,
                                 "utm_source=networkbonus" + App::Configuration().appConfig.gamePathName);
  }

  Ref<Text> description, currentBonus;
  Ref<SceneObject> collectButton, bonusRewardBox;
  Ref<Countdown> countdown;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnim;
  Ref<WGMoreGamesItem> item;  // the others are copies of it
  std::vector<Ref<WGMoreGamesItem>> items;
};
REGISTER(WGMoreGamesPopup, WGWindow);
