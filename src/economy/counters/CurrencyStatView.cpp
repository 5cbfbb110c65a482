/*
 * Shows a balance at once when it changes, and counts up with a jumping icon when flying currency
 * arrives. Arrivals during a jump are queued, and when the last jump ends the target balance is
 * dropped and onAnimateComplete runs. The subclasses supply the balance and the name of the
 * notification.
 */
#include "economy/counters/CurrencyStatView.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "engine/motion/Moves.h"
#include "player/Player.h"

void CurrencyStatView::Created() {
  NotificationCenter::AddObserver(this, BalanceUpdateNotification());
  if (touchArea) touchArea->clicked.Add(this, &CurrencyStatView::OnTouchAreaClicked);
}

void CurrencyStatView::Enabled() {
  CurrencyController::onBalanceChanged.Add(this, &CurrencyStatView::ShowBalance);
  // Changes made while this was disabled went unheard, so the number is brought up to date here.
  ShowBalance();
}

void CurrencyStatView::Disabled() { CurrencyController::onBalanceChanged.Remove(this, &CurrencyStatView::ShowBalance); }

void CurrencyStatView::SetInteractable(bool value) {
  // Without a touch area the store button is left as it is.
  if (!touchArea) return;
  touchArea->interactable = value;
  if (storeButton) storeButton->object->SetActive(value);
}

void CurrencyStatView::OnTouchAreaClicked() { Log::Warning("Nothing happens on a tap on " + object->Path()); }

void CurrencyStatView::ShowBalance() {
  if (text) text->Set(Shown());
}

void CurrencyStatView::CountUp() {
  if (text) text->CountUp(Shown(), countUpTime);
  // If two more arrivals come during the first jump, the icon jumps three times in all before it
  // rests.
  if (punch.IsActive())
    arrivals++;
  else
    Punch();
}

void CurrencyStatView::Punch() {
  punch = PunchScale(icon, 0.35f, {.strength = {0.15f, 0.15f}, .vibrato = 1, .elasticity = 1});
  punch.OnComplete(this, &CurrencyStatView::OnPunched);
}

void CurrencyStatView::OnPunched() {
  if (arrivals > 0) {
    arrivals--;
    return Punch();
  }
  // Cleared before the call, so that a listener can set a new target without losing it.
  targetBalance.reset();
  onAnimateComplete();
}

void CurrencyStatView::Describe(Members<CurrencyStatView>& m) {
  m.field("touchArea", &CurrencyStatView::touchArea)
      .field("text", &CurrencyStatView::text)
      .field("icon", &CurrencyStatView::icon)
      .field("countUpTime", &CurrencyStatView::countUpTime)
      .field("storeButton", &CurrencyStatView::storeButton);
}

Decimal CoinCurrencyStatView::Balance() const { return App::Player().Credits(); }
void CoinCurrencyStatView::Describe(Members<CoinCurrencyStatView>& m) {
  // The name has to match BalanceUpdateNotification, or the counter never counts up on arrival.
  m.handler("CoinsStatViewUpdate", &CoinCurrencyStatView::CountUp);
}

Decimal GemsStatView::Balance() const { return App::Player().Gems(); }
void GemsStatView::Describe(Members<GemsStatView>& m) { m.handler("GemStatViewUpdate", &GemsStatView::CountUp); }

REGISTER(CurrencyStatView, Component);
REGISTER(CoinCurrencyStatView, CurrencyStatView);
REGISTER(GemsStatView, CurrencyStatView);
