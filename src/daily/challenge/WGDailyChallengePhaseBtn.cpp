/*
 * Shows one phase of the chosen day and starts its level, either as today's regular play or as a
 * retry. UpdateUI decides which button is seen and sets isRetryMode, by which Play later chooses
 * between the two. The cost shown is stored and is also the one that Play checks and hands on.
 */
#include "daily/challenge/WGDailyChallengePhaseBtn.h"

#include "core/time/DateTimeCheat.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/values/Format.h"

using Manager = WGDailyChallengeManager;

void WGDailyChallengePhaseBtn::Created() {
  buttonPlay->onConnectionClick = buttonRetry->onConnectionClick = {this, &WGDailyChallengePhaseBtn::Play};
}

void WGDailyChallengePhaseBtn::UpdateUI() {
  Manager& manager = *Manager::Instance();
  const DailyChallengeStatus& status = manager.Status();
  // True only for the phase whose turn it is today, so a past day always leads to a retry.
  bool due = manager.IsTodaysLevel(status.playingDay, isMorning);
  bool opensLater = status.playingDay == status.today && !isMorning && !due;
  int stars = manager.MonthHistory().Stars(status.playingDay.Day(), isMorning);
  bool perfect = stars >= Manager::requiredStars;
  // The phase that is due can be played once in the regular way; after that it counts as a retry
  // too.
  isRetryMode = !due || status.lastPlayedLevel.done;
  starsGroup->Setup(stars);
  notYet->SetActive(opensLater);
  complete->SetActive(perfect);
  bool open = !opensLater && !perfect && manager.HasEconomy();
  buttonPlay->object->SetActive(open && !isRetryMode);
  buttonRetry->object->SetActive(open && isRetryMode);
  ShowPrice();
}

void WGDailyChallengePhaseBtn::ShowPrice() {
  retryCost = Manager::Instance()->GetRetryCostInfo(Manager::Instance()->Status().playingDay, isMorning);
  retryUnlockAmount->text = retryCost.price > 0 ? FormatNumber(retryCost.price, App::GetGameEcon().numberFormatInt)
                                                : Localization::Localize("free_upper", "FREE");
}

// A pet that makes it cheaper may get hungry meanwhile.
Routine WGDailyChallengePhaseBtn::UpdateRetryText() {
  while (true) {
    ShowPrice();
    co_await Seconds{0.5f};
  }
}

void WGDailyChallengePhaseBtn::Play(bool connected) {
  Manager& manager = *Manager::Instance();
  if (!connected) return onRefused(false);
  // If the date has changed since the status was made, the click brings the status up to date and
  // starts no level.
  if (manager.Status().today != DateTimeCheat::Today()) return manager.CheckAndHandleRollover();  // another day shows
  DateTime day = manager.Status().playingDay;
  // Checked before onPlay, while the window is still open, so a lack of coins ends in onRefused.
  if (isRetryMode && CurrencyController::GetBalance() < retryCost.price) return onRefused(true);
  onPlay();
  // The cast to void drops Retry's result, since both branches must have the same type.
  isRetryMode ? void(manager.Retry(day, isMorning, retryCost)) : manager.Play(day, isMorning);
}

void WGDailyChallengePhaseBtn::Describe(Members<WGDailyChallengePhaseBtn>& m) {
  using B = WGDailyChallengePhaseBtn;
  m.field("isMorning", &B::isMorning)
      .field("buttonPlay", &B::buttonPlay)
      .field("buttonRetry", &B::buttonRetry)
      .field("retryUnlockAmount", &B::retryUnlockAmount)
      .field("complete", &B::complete)
      .field("notYet", &B::notYet)
      .field("starsGroup", &B::starsGroup);
}
REGISTER(WGDailyChallengePhaseBtn, Component);
