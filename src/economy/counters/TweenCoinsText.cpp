/*
 * Writes a balance into a text, either at once or as a linear count. Both ways first stop a
 * running count and its delayed switch-off, so an old run can't overwrite a new value or hide it.
 */
#include "economy/counters/TweenCoinsText.h"

#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"

void TweenCoinsText::Show(const Decimal& value) {
  shown = value;
  const GameEcon& econ = App::GetGameEcon();
  if (coinText)
    coinText->text =
        FormatNumber(value, App::Title().CoinsHaveCents() ? econ.numberFormatDecimal : econ.numberFormatInt);
}

void TweenCoinsText::Set(const Decimal& value) {
  HaltImmediate();
  Show(value);
}

void TweenCoinsText::Tween(const Decimal& from, const Decimal& to, float seconds) {
  HaltImmediate();
  // The last step shows the target itself, since the float share could leave a rounding error in
  // the number.
  auto step = [=, this](float part) { Show(part == 1 ? to : from + (to - from) * Decimal(part)); };
  count = ::Tween::To(this, 0.f, step, 1.f, seconds).Ease(Ease::Linear).OnComplete(this, [this] {
    CallLater("DisableAfter", 0.5f);
  });
}

void TweenCoinsText::CountUp(const Decimal& to, float seconds) {
  // Starts from the value last shown, even one in the middle of a count.
  if (to < shown)
    Set(to);
  else
    Tween(shown, to, seconds);
}

void TweenCoinsText::HaltImmediate() {
  count.Kill();
  CancelCalls();
}

void TweenCoinsText::DisableAfter() {
  if (disableAfterTween) object->SetActive(false);
}

void TweenCoinsText::Describe(Members<TweenCoinsText>& m) {
  m.field("coinText", &TweenCoinsText::coinText)
      .field("disableAfterTween", &TweenCoinsText::disableAfterTween)
      .handler("DisableAfter", &TweenCoinsText::DisableAfter);
}

REGISTER(TweenCoinsText, Component);
