#include "core/app/App.h"
#include "core/titles/MetaGameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "menus/lives/LivesDisplayUI.h"
#include "menus/lives/PlayerWithLives.h"
#include "services/adverts/AdsUIController.h"
#include "ui/buttons/PaneNetworkedButton.h"

// Nobody plays without a life: here one comes for a video, five for coins, or the next with time.
class OutOfLivesPopup : public WGWindow {
 public:
  static void Describe(Members<OutOfLivesPopup>& m) {
    using W = OutOfLivesPopup;
    m.field("lives", &W::lives)
        .field("lifeCountDisplay", &W::lifeCountDisplay)
        .field("buttonWatchAd", &W::buttonWatchAd)
        .field("buttonWatchAdLifeQtyLabel", &W::buttonWatchAdLifeQtyLabel)
        .field("buttonPurchaseLives", &W::buttonPurchaseLives)
        .field("buttonPurchaseLivesQtyLabel", &W::buttonPurchaseLivesQtyLabel)
        .field("buttonPurchaseLivesCostLabel", &W::buttonPurchaseLivesCostLabel);
  }

 private:
  static constexpr int LIVES_CREDITED_PER_ADVIEW = 1, LIVES_CREDITED_PER_PURCHASE = 5;

  void Created() override {
    WGWindow::Created();
    buttonWatchAd->onConnectionClick = {this, &OutOfLivesPopup::OnWatchAdClicked};
    buttonWatchAd->interactable = AdsUIController::VideoAdsAllowed();
    buttonPurchaseLives->clicked.Add(this, &OutOfLivesPopup::OnPurchaseClicked);
    buttonWatchAdLifeQtyLabel->text = FormatText("+{0}", LIVES_CREDITED_PER_ADVIEW);
    buttonPurchaseLivesQtyLabel->text = FormatText("+{0}", LIVES_CREDITED_PER_PURCHASE);
    buttonPurchaseLivesCostLabel->text = std::to_string(Player().Rules().price());
  }

  static PlayerWithLives& Player() { return *PlayerWithLives::Instance(); }

  // Whoever lacks the coins is back here after the store.
  void OnPurchaseClicked() {
    if (!CurrencyController::DebitBalance(Player().Rules().price(), "Max Lives"))
      return GiveWayTo(App::Title().ShowPaneMonolith<WGStoreProxy>(true));
    Credit(LIVES_CREDITED_PER_PURCHASE);
  }

  void OnWatchAdClicked(bool connected) {
    const LivesRules& rules = Player().Rules();
    if (!connected ||
        !AdsUIController::ShowIncentivizedVideo(rules.videoTag, false, {this, &OutOfLivesPopup::OnVideoWatched}))
      AdsUIController::TellThereIsNoVideo(connected);
  }
  void OnVideoWatched() { Credit(LIVES_CREDITED_PER_ADVIEW, Player().Rules().videoSource); }

  void Credit(int amount, const char* source = "") {
    lives->SetEnabled(false);
    buttonWatchAd->interactable = buttonPurchaseLives->interactable = false;
    CountUp(amount, Player().CreditLife(amount, source));
  }

  Routine CountUp(int amount, int balance) {
    constexpr float beat = 0.15f, fall = 0.2f, rest = 1;
    for (int i = 1; i <= amount; i++) {
      lives->livesCounter->text = std::to_string(balance - amount + i);
      lifeCountDisplay->transform.SetLocalScale(1.1f);
      ScaleTo(lifeCountDisplay, 1, fall).Ease(Ease::Linear);
      co_await Seconds{i < amount ? beat : fall + rest};
    }
    CloseWindow();
  }

  Ref<LivesDisplayUI> lives;
  Ref<SceneObject> lifeCountDisplay;
  Ref<PaneNetworkedButton> buttonWatchAd;
  Ref<Button> buttonPurchaseLives;
  Ref<Text> buttonWatchAdLifeQtyLabel, buttonPurchaseLivesQtyLabel, buttonPurchaseLivesCostLabel;
};
REGISTER(OutOfLivesPopup, WGWindow);
