#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/motion/Animator.h"

// A closed box with coins in it, in the daily bonus and wherever else the player chooses one.
class DailyBonusBox : public Component {
 public:
  void Show(std::optional<int> coins);  // open with so many, or closed
  Ref<Button> button;

  static void Describe(Members<DailyBonusBox>& m);

 private:
  Ref<Animator> lid;
  Ref<Text> amount;
  bool open = false;
};
