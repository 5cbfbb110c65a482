#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/OwedCoins.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "services/requests/WGEmailCollectManager.h"
#include "social/accounts/EmailAddress.h"
#include "tracking/Events.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

static constexpr OwedCoins reward{Events::WG_EMAIL_COLLECTION_PROMPT};

// Asks for an e-mail address, and pays for it once it is there.
class WGEmailCollectPopup : public WGWindow {
 public:
  static void Describe(Members<WGEmailCollectPopup>& m) {
    using W = WGEmailCollectPopup;
    m.field("submitGroup", &W::submitGroup)
        .field("collectGroup", &W::collectGroup)
        .field("input", &W::input)
        .field("submitButton", &W::submitButton)
        .field("collectButton", &W::collectButton)
        .field("rewardSubmitLabel", &W::rewardSubmitLabel)
        .field("rewardCollectLabel", &W::rewardCollectLabel)
        .field("coinsAnim", &W::coinsAnim);
  }

 private:
  void Created() override {
    WGWindow::Created();
    std::string amount = FormatNumber(App::GetGameEcon().emailCollectReward, App::GetGameEcon().numberFormatInt);
    rewardSubmitLabel->text =
        FormatText(Localization::Localize("wgemailcollectpopup_default",
                                          "Get special bonuses and updates via email!\nGet {0} coins instantly!"),
                   amount);
    rewardCollectLabel->text = amount;
    input->changed.Add(this, &WGEmailCollectPopup::OnInput);
    submitButton->interactable = false;
    submitButton->clicked.Add(this, &WGEmailCollectPopup::OnClick_SubmitButton);
    collectButton->clicked.Add(this, &WGEmailCollectPopup::OnClick_CollectButton);
    collectGroup->SetActive(false);
  }

  // Phones add a blank to an address that they complete.
  std::string Address() const { return std::string(Strings::Trim(input->Value())); }
  void OnInput() { submitButton->interactable = IsEmailAddress(Address()); }

  // With the address the coins are earned, whatever becomes of the window.
  void OnClick_SubmitButton() {
    App::Player().email = Address();
    App::Player().SaveState();
    const Decimal amount = App::GetGameEcon().emailCollectReward;
    reward.Owe(amount);
    WGEmailCollectManager::paid.NotePaid(1, Json::Object({{"credits", amount.ToText()}}));
    if (ServerHandler* server = ServerHandler::Instance()) server->RequestDataFlush();
    submitGroup->SetActive(false);
    collectGroup->SetActive(true);
  }

  void OnClick_CollectButton() {
    collectButton->interactable = false;
    Decimal before = CurrencyController::GetBalance();
    reward.Pay();
    coinsAnim->onComplete = {this, &WGEmailCollectPopup::CloseWindow};
    coinsAnim->Play(before, CurrencyController::GetBalance());
  }

  void Disabled() override {
    reward.Pay();
    WGEmailCollectManager::HandleResponded();
    WGWindow::Disabled();
  }

  Ref<SceneObject> submitGroup, collectGroup;
  Ref<InputField> input;
  Ref<Button> submitButton, collectButton;
  Ref<Text> rewardSubmitLabel, rewardCollectLabel;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnim;
};
REGISTER(WGEmailCollectPopup, WGWindow);
