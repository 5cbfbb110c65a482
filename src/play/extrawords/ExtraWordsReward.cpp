/*
 * Shows how far the player is from the coin reward for extra words and pays it out. Enabling the
 * window fills it through UpdateUI, which also starts or stops the figure of a ready reward.
 * Collecting credits the coins, updates the progress and plays the coin animation, and the end of
 * that animation runs UpdateUI again.
 */
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Skeleton.h"
#include "engine/values/Format.h"
#include "play/MainController.h"
#include "player/Prefs.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGWindowManager.h"

// The figure of a reward that is ready. It arrives once and then goes on with the end of that movement.
class ExtraWordsAnimationControl : public Component {
 public:
  // Its parent goes with it.
  void StopAnimation() {
    // UpdateUI also calls this when the figure has not been showing. There is nothing to fade
    // then, and `figure` may not be set yet, so the parent is hidden at once.
    if (!IsActiveAndEnabled()) return object->Parent()->SetActive(false);
    figure->Clear();
    leaving = FadeTo(Ref<Graphic>(figure), 0, 0.35f).OnComplete(this, [this] { object->Parent()->SetActive(false); });
  }

 private:
  void Enabled() override {
    constexpr const char* clip = "extrawords_reward";
    constexpr float arrived = 1.166f, waveSpeed = 0.7f;
    // A fade still running would switch the parent off when it ends, although a reward is ready
    // again. It is stopped first, and the lost opacity is restored below.
    leaving.Kill();
    figure = object->Get<Skeleton>();
    figure->color = figure->color->WithAlpha(1);
    figure->Play(clip);
    // Follows the full first run: the same clip repeats from 1.166 on, at 0.7 of its speed.
    figure->Queue(clip, true, arrived, waveSpeed);
  }

  Ref<Skeleton> figure;
  Tween leaving;
};

// Beside something that shows while the reward is ready: an animator hears when that begins and ends.
class SyncShakeExtraWords : public Component {
 public:
  static void Describe(Members<SyncShakeExtraWords>& m) {
    m.field("extraWordAnimator", &SyncShakeExtraWords::extraWordAnimator);
  }

 private:
  void Enabled() override { extraWordAnimator->Trigger("Reward Available"); }
  void Disabled() override {
    // When the scene is torn down the animator may go before this component.
    if (extraWordAnimator) extraWordAnimator->Trigger("Reward Claimed");
  }

  Ref<Animator> extraWordAnimator;
};

// For titles that pay coins for a number of extra words in place of pears for each: how far the player has got.
class WGExtraWordsPopup : public WGWindow {
 public:
  static void Describe(Members<WGExtraWordsPopup>& m) {
    using W = WGExtraWordsPopup;
    m.field("collectButton", &W::collectButton)
        .field("rewardAmount", &W::rewardAmount)
        .field("coinsAnim", &W::coinsAnim)
        .field("progress", &W::progress)
        .field("progressText", &W::progressText)
        .field("collectableObjects", &W::collectableObjects)
        .field("uncollectableObjects", &W::uncollectableObjects)
        .field("idleAnimation", &W::idleAnimation)
        .field("collectAnimation", &W::collectAnimation)
        .handler("OnClickCollect", &W::OnClickCollect);
  }

 protected:
  virtual void UpdateUI() {
    // Kept in the field so that OnClickCollect credits the amount that was shown.
    reward = App::GetGameEcon().extraWordsReward;
    rewardAmount->text = FormatNumber(reward, App::GetGameEcon().numberFormatInt);
    int target = App::GetGameEcon().ExtraWordsTarget(), current = Prefs::extraProgress;
    progress->target = float(target);
    progress->SetCurrent(float(current));
    // The count is not capped: 12 words towards 10 read "12/10", and the reward is ready.
    progressText->text = std::to_string(current) + "/" + std::to_string(target);

    bool ready = current >= target;
    // Lifts the lock that OnClickCollect sets, once the coins have arrived.
    collectButton->interactable = true;
    for (auto& each : collectableObjects) each->SetActive(ready);
    for (auto& each : uncollectableObjects) each->SetActive(!ready);
    // The figure starts through its own Enabled when its parent becomes active, and needs no
    // further call.
    if (ready)
      collectAnimation->object->Parent()->SetActive(true);
    else
      collectAnimation->StopAnimation();
    FadeTo(idleAnimation, ready ? 0 : 1, 0.35f);
  }

  virtual void OnClickCollect() {
    // Locked before anything is paid, so a second tap while the coins fly does not credit the
    // reward again.
    collectButton->interactable = false;
    CurrencyController::CreditBalance(reward, "Extra Words");
    // Has to happen before the coins land, because the UpdateUI that follows reads the progress
    // anew.
    MainController::UpdateExtraWordProgress();
    Decimal balance = CurrencyController::GetBalance();
    coinsAnim->SetCoinStartPosition(collectAnimation->transform().Position());
    // The balance already includes the reward, so the start is worked out backwards: 25 coins on a
    // new balance of 125 count up from 100.
    coinsAnim->Play(balance - reward, balance);
  }

 private:
  void Created() override {
    WGWindow::Created();
    // Set once at creation and used for each payout, so the window goes on to the next target
    // without being reopened.
    coinsAnim->onComplete = {this, &WGExtraWordsPopup::UpdateUI};
  }
  void Enabled() override {
    WGWindow::Enabled();
    UpdateUI();
  }

  Ref<Button> collectButton;
  Ref<Text> rewardAmount, progressText;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnim;
  Ref<ExtraProgress> progress;
  std::vector<Ref<SceneObject>> collectableObjects, uncollectableObjects;
  Ref<CanvasGroup> idleAnimation;
  Ref<ExtraWordsAnimationControl> collectAnimation;
  Decimal reward;
};

REGISTER(ExtraWordsAnimationControl, Component);
REGISTER(SyncShakeExtraWords, Component);
REGISTER(WGExtraWordsPopup, WGWindow);
