/*
 * Collects added coins into one running sum and shows it for a while. Each Add raises the sum and
 * restarts the time left; the first also starts the slide, the fade and the routine that hides it
 * all again. While isShowing is set, further coins join that same run.
 */
#include "economy/counters/PlayerCoinAddedBalance.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"

void PlayerCoinAddedBalance::Start() {
  if (canvasGroup) canvasGroup->alpha = 0;
  if (!slideOut) return;
  // The place in the layout is the open position. It has to be read before the object moves to x =
  // 0, its closed one.
  slideOutPosition = slideOut->transform.AnchoredPosition();
  slideOut->transform.SetAnchoredPosition({0, slideOutPosition.y});
}

void PlayerCoinAddedBalance::Add(int coins, float delay) { AddLater(coins, delay); }

Routine PlayerCoinAddedBalance::AddLater(int coins, float delay) {
  co_await Seconds{delay};
  Add(coins);
}

void PlayerCoinAddedBalance::Add(int coins) {
  showingValue += coins;
  if (text) text->text = "+" + FormatNumber(showingValue, "#,##0");
  Punch(0.08f, 0.08f);
  remainingTime = showDuration;
  if (!isShowing) Show();
}

void PlayerCoinAddedBalance::Punch(float strength, float seconds) {
  if (!text) return;
  // A punch cut off midway would leave the text scaled, so the scale goes back to 1 before the
  // next starts.
  punch.Kill();
  text->transform().SetLocalScale(1);
  punch = PunchScale(text, seconds, {.strength = {strength, strength, strength}, .vibrato = 5, .elasticity = 1});
}

void PlayerCoinAddedBalance::Show() {
  isShowing = true;
  ShowPartners(false);
  if (slideOut) AnchoredMoveTo(slideOut, slideOutPosition, 0.25f);
  FadeTo(canvasGroup, 1, 0.5f);
  HideWhenOver();
}

Routine PlayerCoinAddedBalance::HideWhenOver() {
  while (remainingTime > 0) {
    co_await NextFrame();
    remainingTime -= Time::delta;
    // With 3 seconds to show, this comes once less than 2.4 are left, about 0.6 seconds after the
    // last coin.
    if (remainingTime < 0.8f * showDuration && !std::exchange(bumped, true)) Punch(0.2f, 0.15f);
  }
  Hide();
}

void PlayerCoinAddedBalance::Hide() {
  isShowing = false;
  showingValue = 0;
  if (slideOut) AnchoredMoveTo(slideOut, {0, slideOutPosition.y}, 0.25f);
  // Coins added during the fade set isShowing again, and then the partners stay hidden.
  FadeTo(canvasGroup, 0, 0.5f).OnComplete(this, [this] { ShowPartners(!isShowing); });
}

void PlayerCoinAddedBalance::ShowPartners(bool shown) {
  for (auto& partner : opposingPartners)
    if (partner) partner->SetActive(shown);
}

void PlayerCoinAddedBalance::Describe(Members<PlayerCoinAddedBalance>& m) {
  using P = PlayerCoinAddedBalance;
  m.field("canvasGroup", &P::canvasGroup)
      .field("slideOut", &P::slideOut)
      .field("text", &P::text)
      .field("opposingPartners", &P::opposingPartners)
      .field("showDuration", &P::showDuration);
}
REGISTER(PlayerCoinAddedBalance, Component);
