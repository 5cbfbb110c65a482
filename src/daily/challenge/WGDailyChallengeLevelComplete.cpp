/*
 * Shows the result of the level just played and leads on by one of two ways: taking the reward or
 * playing again. Enabling the window fills it from the manager's current level and keeps the day,
 * the phase and the retry cost for the buttons. The continue way pays once, lets the counters run
 * up and then opens the calendar popup through LeadOn. The flag granted ties both ways together:
 * once it is set, neither a second payment, a retry nor a late bonus gets through.
 */
#include "audio/WGSoundController.h"
#include "collections/pets/QLRPetsManager.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/challenge/DailyChallengeStarGroup.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/controls/Button.h"
#include "engine/values/Format.h"
#include "events/WordGameEventsController.h"
#include "events/ui/EventBonusOffer.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/windows/WGWindowManager.h"

// The end of a level of the daily challenge: its stars and its reward. Who lacks a star may play it again for coins
// instead of taking the reward.
class WGDailyChallengeLevelComplete : public WGWindow {
 public:
  static void Describe(Members<WGDailyChallengeLevelComplete>& m) {
    using W = WGDailyChallengeLevelComplete;
    m.field("sun", &W::sun)
        .field("moon", &W::moon)
        .field("starGroup", &W::starGroup)
        .field("description", &W::description)
        .field("lessStarsGroup", &W::lessStarsGroup)
        .field("coinReward", &W::coinReward)
        .field("pearReward", &W::pearReward)
        .field("coinsAnim", &W::coinsAnim)
        .field("pearsAnim", &W::pearsAnim)
        .field("retryUnlockAmount", &W::retryUnlockAmount)
        .field("petIcon", &W::petIcon)
        .field("retryButton", &W::retryButton)
        .field("continueButton", &W::continueButton)
        .field("bonusOffer", &W::bonusOffer)
        .handler("GrantCompleteReward", &W::GrantCompleteReward)
        .handler("OnRetryButtonClicked", &W::OnRetryButtonClicked)
        .handler("LeadOn", &W::LeadOn);
  }

 private:
  void Enabled() override {
    WGWindow::Enabled();
    // The back key takes the reward just as the continue button does, so leaving this way loses
    // nothing.
    DeviceKeypressManager::AddBackAction({this, &WGDailyChallengeLevelComplete::GrantCompleteReward});
    UpdateUIForDay();
    WGSoundController::Play(GeneralClip::LevelComplete);
  }
  void Disabled() override {
    DeviceKeypressManager::RemoveBackAction({this, &WGDailyChallengeLevelComplete::GrantCompleteReward});
    WGWindow::Disabled();
  }

  void UpdateUIForDay() {
    WGDailyChallengeManager& manager = *WGDailyChallengeManager::Instance();
    const DailyChallengeGameLevel& level = manager.CurrentLevel();
    // Day and phase are copied, so that a retry asks for the level shown here.
    day = level.date;
    morning = level.morning;
    bool perfect = level.stars >= WGDailyChallengeManager::requiredStars;
    sun->SetActive(morning);
    moon->SetActive(!morning);
    starGroup->Setup(level.stars);
    lessStarsGroup->SetActive(!perfect);
    retryButton->object->SetActive(!perfect);
    description->text =
        morning ? Localization::Localize("daily_challenge_morning_description", "Collect more Suns to earn 3 Stars!")
                : Localization::Localize("daily_challenge_evening_description", "Collect more Moons to earn 3 Stars!");
    // The cost is kept as shown, and the same value is handed to Retry.
    retryCost = manager.GetRetryCostInfo(day, morning);
    retryUnlockAmount->text = FormatNumber(retryCost.price, App::GetGameEcon().numberFormatInt);
    petIcon->SetActive(QLRPetsManager::IsActive(QLRPetsPassiveAbility::REDUCE_DAILY_CHALLENGE_RETRY_COST));
    retryButton->interactable = manager.IsPlayingValid();
    ShowReward();
    bonusOffer->Show(EventBonus::For::DailyChallenge, level.stars,
                     {this, &WGDailyChallengeLevelComplete::OnBonusGained});
    // The counters start from what the player owns before the payment, and GrantCompleteReward
    // lets them run on from there.
    coinsAnim->SetStatViewValue(CurrencyController::GetBalance());
    pearsAnim->SetStatViewValue(App::Player().Stars());
  }

  void OnBonusGained() {
    // After the payment a bonus must not change the reward, since the amounts shown would no
    // longer be those that were paid.
    if (granted) return;
    // The manager has to take note of the bonus first, because ShowReward reads the due reward
    // from it again.
    WGDailyChallengeManager::Instance()->OweReward();
    ShowReward();
  }

  void ShowReward() {
    // Kept in the field, because GrantCompleteReward later decides by it how long to wait.
    reward = WGDailyChallengeManager::DueReward();
    coinReward->text = FormatNumber(reward.AllCoins(), App::GetGameEcon().numberFormatInt);
    pearReward->text = std::to_string(reward.AllPears());
  }

  void GrantCompleteReward() {
    // The exchange tests and sets in one step, so a back key pressed after the button finds true
    // and returns before a second payment.
    if (std::exchange(granted, true)) return;
    continueButton->interactable = retryButton->interactable = false;
    // Both balances must be read before PayReward, since the animations run from the old value to
    // the new one.
    Decimal coins = CurrencyController::GetBalance();
    int pears = App::Player().Stars();
    WGDailyChallengeManager::PayReward();
    coinsAnim->Play(coins, CurrencyController::GetBalance());
    pearsAnim->Play(pears, App::Player().Stars());
    if (auto* events = WordGameEventsController::Instance()) events->OnDailyChallengeRewardGranted();
    // LeadOn is called by its name, which must match the handler in Describe. With a reward there
    // are 1.8 seconds for the counters to run, without one there is no wait. Unscaled time keeps
    // this going even if the game's clock is slowed or halted.
    CallLater("LeadOn", reward.AllCoins() > 0 || reward.AllPears() > 0 ? 1.8f : 0, Clock::Unscaled);
  }

  // To the animal that was won, and to the calendar.
  void LeadOn() {
    // The popup for a new animal is asked for before the calendar popup, and this window closes
    // after both requests.
    if (WGDailyChallengeManager::Instance()->newZooTile) App::Title().ShowPaneMonolith("WGZooTileRewardPopup", false);
    App::Title().ShowPaneMonolith("WGDailyChallengeV2Popup", false);
    CloseWindow();
    AdsUIController::ShowInterstitial(InterstitialContext::OnLevelComplete);
  }

  void OnRetryButtonClicked() {
    // During the wait before LeadOn the window is still there, so a retry has to be refused once
    // the reward is paid.
    if (granted) return;
    WGDailyChallengeManager& manager = *WGDailyChallengeManager::Instance();
    CloseWindow();
    // When Retry succeeds, there is nothing left to do here. Otherwise coins are offered, and this
    // window is asked for again so that the reward can still be taken.
    if (manager.Retry(day, morning, retryCost)) return;
    WGStoreProxy::OfferCoins(TrackerPurchasePoints::Game_DailyChallengeRetry_OOC);
    App::Title().ShowPaneMonolith("WGDailyChallengeLevelComplete", false);
  }

  Ref<SceneObject> sun, moon, lessStarsGroup, petIcon;
  Ref<DailyChallengeStarGroup> starGroup;
  Ref<Text> description, coinReward, pearReward, retryUnlockAmount;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnim, pearsAnim;
  Ref<Button> retryButton, continueButton;
  Ref<EventBonusOffer> bonusOffer;

  DateTime day;
  bool morning = true, granted = false;
  WGDailyChallengeManager::Reward reward;
  WGDailyChallengeManager::RetryCost retryCost;
};
REGISTER(WGDailyChallengeLevelComplete, WGWindow);
