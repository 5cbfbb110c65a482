#include "core/app/App.h"
#include "core/time/Timer.h"
#include "daily/gift/MysteryGiftManager.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/motion/Animator.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/windows/WGWindow.h"

// A present that turns into coins.
class WGMysteryGiftPopup : public WGWindow {
 public:
  static void Describe(Members<WGMysteryGiftPopup>& m) {
    m.field("coinAmountText", &WGMysteryGiftPopup::coinAmountText)
        .field("stages", &WGMysteryGiftPopup::stages)
        .field("coinsAnim", &WGMysteryGiftPopup::coinsAnim)
        .handler("OnCollect", &WGMysteryGiftPopup::OnCollect);
  }

 private:
  void Enabled() override {
    WGWindow::Enabled();
    coinAmountText->text = std::to_string(App::GetGameEcon().mysteryGiftReward);
    coinsAnim->onComplete = {this, &WGMysteryGiftPopup::OnCoinsAnimFinished};
    DeviceKeypressManager::AddBackAction({this, &WGMysteryGiftPopup::OnCollect});
  }
  void Disabled() override {
    DeviceKeypressManager::RemoveBackAction({this, &WGMysteryGiftPopup::OnCollect});
    WGWindow::Disabled();
  }

  void OnCollect() {
    if (std::exchange(collected, true)) return;
    int coins = MysteryGiftManager::Collect();
    stages->Trigger("Coins");
    Timer::Schedule(this, 2.6f, [this, coins] {
      coinsAnim->Play(CurrencyController::GetBalance() - coins, CurrencyController::GetBalance());
    });
  }

  void OnCoinsAnimFinished() {
    CurrencyController::HandleBalanceChanged();
    CloseWindow();
  }

  Ref<Text> coinAmountText;
  Ref<Animator> stages;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnim;
  bool collected = false;
};
REGISTER(WGMysteryGiftPopup, WGWindow);
