/*
 * Offers coins for a video and pays them in two steps, first as a debt and then into the balance.
 * SetUp works out the offer, OnVideoWatched notes the debt and turns to the success page, and
 * OnCollectClicked pays it; when the coin animation ends, SetUp brings the start page back for
 * another round. If the window goes away before the collecting, Disabled pays instead. The debt is
 * kept by source, so owing and paying must use the same one.
 */
#include "services/adverts/WGFreeHintPopup.h"

#include "collections/pets/QLRPetsManager.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/OwedCoins.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "events/WordGameEventsController.h"
#include "player/Player.h"
#include "tracking/Events.h"
#include "ui/Localization.h"
#include "ui/widgets/Countdown.h"
#include "ui/windows/MRFWindow.h"

namespace {
std::string Write(const Decimal& amount) { return FormatNumber(amount, App::GetGameEcon().numberFormatInt); }

// In titles with adaptive rewards the number of purchases decides: none, exactly one, or more,
// each with its own amount. Other titles give everybody the same.
Decimal UsualReward() {
  const GameEcon& econ = App::GetGameEcon();
  if (!App::Title().SupportsAdaptiveRewardedVideoReward()) return econ.videoAdReward;
  int purchases = App::Player().numPurchase;
  return purchases == 0   ? econ.nonPurchaserVidReward
         : purchases == 1 ? econ.oneTimePurchaserVidReward
                          : econ.repeatPurchaserVidReward;
}
}  // namespace

void WGFreeHintPopup::Created() {
  freeHintButton->onConnectionClick = {this, &WGFreeHintPopup::OnFreeHintClick};
  collectButton->clicked.Add(this, &WGFreeHintPopup::OnCollectClicked);
  SetUp();
}

void WGFreeHintPopup::InitWithTag(HeyZapAdTag tag, const std::string& eventName, CurrencyRewardType type) {
  initTag = tag;
  rewardType = type;
  initFreeCoinEvent = eventName;
  Log::Info("Setup Rewarded Video Window with: " + std::string(EnumNames::Of(tag)) + " & " + eventName);
  SetUp();
}

Decimal WGFreeHintPopup::PetsReward() const {
  using enum QLRPetsPassiveAbility;
  if (!App::Title().SupportsPets()) return 0;
  // A share of the present base reward, rounded to whole coins: 25 with a modifier of 0.15 is 3.75
  // and gives 4. It follows when SetUp changes the reward.
  return int(std::round(float(reward) * QLRPetsManager::GetLevelCurveModifier(INCREASE_VIDEO_COINS_REWARDS)));
}

// Reckoned anew at each call, so the sum grows once an event bonus has been gained.
Decimal WGFreeHintPopup::WithExtras() const {
  return reward + PetsReward() + WordGameEventsController::Bonus(EventBonus::For::Video).coins;
}

void WGFreeHintPopup::SetUp() {
  startGroup->SetActive(true);
  successGroup->SetActive(false);
  reward = UsualReward();
  // Starts again from what InitWithTag was given, so that the daily tag and event of an earlier
  // round don't stick.
  currTag = initTag;
  currFreeCoinEvent = initFreeCoinEvent;
  Decimal usual = WithExtras(), larger = App::GetGameEcon().videoAdRewardBonusCollect;
  // The flag dailyCollected is asked last and cleared in the same step, so it is used up only when
  // the larger reward is really given. The next SetUp then offers the usual one.
  bool isLarger =
      initTag == HeyZapAdTag::rewarded_popup_auto && larger > reward && std::exchange(dailyCollected, false);
  if (isLarger) {
    reward = larger;
    currTag = HeyZapAdTag::rewarded_popup_db;
    currFreeCoinEvent = Events::AD_SEEN_REW_VID_DB;
  }
  // Needs the final reward, while the sum before it needed the usual one. With a base of 20, a
  // larger reward of 50, an event bonus of 5 and no pets, the regular label says 25 and the others
  // 55.
  Decimal all = WithExtras();
  petIcon->SetActive(PetsReward() > 0);
  regularAmountText->object->SetActive(isLarger);
  regularAmountText->text = Write(usual);
  amountText->text = coinAmount->text = Write(all);
  descText->text = FormatText(
      Localization::Localize("wgfreehintpopup_explanation", "Watch a quick video to receive {0} FREE COINS!"),
      Write(all));
  UpdateLogic();
}

// Who has seen enough of them today is told when there are more.
void WGFreeHintPopup::UpdateLogic() {
  // SetUp comes here directly as well as by the timer. Without the cancelling, each round would
  // add another chain of calls, one a second.
  CancelCalls("UpdateLogic");
  CallLater("UpdateLogic", 1);
  bool isOver = AdsManager::RewardVideoCapReached();
  freeHintButton->interactable = !isOver;
  DateTime clock = AdsManager::OffsetServerTime();
  // Counts down to the next midnight of the offset server clock: at 22:30 there is an hour and a
  // half left.
  buttonText->text = isOver ? Localization::Localize("next_ad_available_in", "Next Ad Available in") + " " +
                                  Countdown::ToText(clock.Date().AddDays(1) - clock, Countdown::Format::Clock)
                            : Localization::Localize("get_free_coins_upper", "GET FREE COINS");
}

void WGFreeHintPopup::OnFreeHintClick(bool connected) {
  if (connected && AdsUIController::ShowIncentivizedVideo(currTag, false, {this, &WGFreeHintPopup::OnVideoWatched}))
    return;
  // Without a connection the window closes after the message; if only the video is lacking, it
  // stays for another try.
  AdsUIController::TellThereIsNoVideo(connected);
  if (!connected) Close();
}

// A retry of the daily challenge is reported by its purchase point, whatever event the window was
// set up with.
std::string WGFreeHintPopup::Source() const {
  switch (PurchaseProxy::CurrentPurchasePoint()) {
    case TrackerPurchasePoints::Game_DailyChallengeRetry_OOC:
      return "ad_seen_rewarded_dc_game_retry_ooc";
    case TrackerPurchasePoints::Menu_DailyChallengeRetry_OOC:
      return "ad_seen_rewarded_dc_menu_retry_ooc";
    default:
      return currFreeCoinEvent;
  }
}

void WGFreeHintPopup::Earn() {
  // Kept in a member because the purchase point may have changed by the time of paying, and then
  // Source would name another debt.
  owedSource = Source();
  OwedCoins(owedSource.c_str()).Owe(WithExtras());
}

void WGFreeHintPopup::OnVideoWatched() {
  // Comes first, so that the coins are owed before anything is shown and aren't lost if the player
  // leaves the success page.
  Earn();
  startGroup->SetActive(false);
  successGroup->SetActive(true);
  collectButton->interactable = true;
  bonusOffer->Show(EventBonus::For::Video, 0, {this, &WGFreeHintPopup::OnBonusGained});
}

void WGFreeHintPopup::OnBonusGained() {
  // Adds only the bonus, as Earn has already put the rest under this source.
  OwedCoins(owedSource.c_str()).Owe(WordGameEventsController::Bonus(EventBonus::For::Video).coins);
  coinAmount->text = Write(WithExtras());
}

void WGFreeHintPopup::OnCollectClicked() {
  // Blocks a second tap while the coins fly; OnVideoWatched allows it again.
  collectButton->interactable = false;
  // Must be read before the payment, as the animation counts from here to the new balance.
  Decimal before = CurrencyController::GetBalance();
  Json parts = Json::Object({{"Base Reward", reward}});
  if (App::Title().SupportsPets()) parts.Set("Pet Ability: Clover Bonus", PetsReward());
  // A bonus of 0 gets no part of its own in the breakdown.
  if (int bonus = WordGameEventsController::Bonus(EventBonus::For::Video).coins)
    parts.Set("Golden Garland Bonus", bonus);
  OwedCoins(owedSource.c_str()).Pay(parts);
  // Set before Play, so that the end of the animation can't be missed.
  coinsAnim->onComplete = {this, &WGFreeHintPopup::SetUp};
  coinsAnim->Play(before, CurrencyController::GetBalance());
}

void WGFreeHintPopup::Close() { MRFWindow::Close(*object); }

void WGFreeHintPopup::Disabled() {
  // An empty source means that no video has been earned in this window, so nothing can be owed
  // from it.
  if (!owedSource.empty()) OwedCoins(owedSource.c_str()).Pay();
  // One in a minigame, for coins that were missing there, doesn't use up the offer that greets later.
  if (App::Title().GetActiveSceneType() != SceneType::Minigame) AdsUIController::SawFreeHint();
}

void WGFreeHintPopup::Describe(Members<WGFreeHintPopup>& m) {
  using W = WGFreeHintPopup;
  m.field("startGroup", &W::startGroup)
      .field("successGroup", &W::successGroup)
      .field("petIcon", &W::petIcon)
      .field("descText", &W::descText)
      .field("amountText", &W::amountText)
      .field("regularAmountText", &W::regularAmountText)
      .field("coinAmount", &W::coinAmount)
      .field("buttonText", &W::buttonText)
      .field("freeHintButton", &W::freeHintButton)
      .field("collectButton", &W::collectButton)
      .field("coinsAnim", &W::coinsAnim)
      .field("bonusOffer", &W::bonusOffer)
      .handler("Close", &W::Close)
      .handler("UpdateLogic", &W::UpdateLogic);
}
REGISTER(WGFreeHintPopup, Component);
