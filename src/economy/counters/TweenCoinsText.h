#pragma once

#include "engine/interface/Text.h"

// The number of a balance, shown at once or counted up.
class TweenCoinsText : public Component {
 public:
  void Set(const Decimal& value);
  void Tween(const Decimal& from, const Decimal& to, float seconds);
  void CountUp(const Decimal& to, float seconds);  // from what it shows; a smaller value is shown at once
  void HaltImmediate();                            // stays where it is

  static void Describe(Members<TweenCoinsText>& m);

 private:
  void Show(const Decimal& value);
  void DisableAfter();

  Ref<Text> coinText;
  bool disableAfterTween = true;  // goes half a second after a count; lasting counters say no
  Decimal shown;
  ::Tween count;
};
