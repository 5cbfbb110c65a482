/*
 * Shows the coins in a box and works its lid through the triggers Open and Closed.
 */
#include "ui/widgets/DailyBonusBox.h"

void DailyBonusBox::Show(std::optional<int> coins) {
  // Without coins the last number stays in the text.
  if (coins) amount->text = std::to_string(*coins);
  if (std::exchange(open, coins.has_value()) != open) lid->Trigger(open ? "Open" : "Closed");
}

void DailyBonusBox::Describe(Members<DailyBonusBox>& m) {
  m.field("button", &DailyBonusBox::button).field("lid", &DailyBonusBox::lid).field("amount", &DailyBonusBox::amount);
}
REGISTER(DailyBonusBox, Component);
