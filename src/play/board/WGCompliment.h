#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Tween.h"
#include "play/pears/WordStreak.h"

// Praise for the player, near the board. While a word of it is there, another one is not shown. A streak has praise of
// its own, which leaves the letters free.
class WGCompliment : public Component {
 public:
  void ShowRandom();
  bool IsAvailable2Show() const { return isEnabled && !shown.IsActive() && WordStreak::CurrentStreak() < 2; }

  static void Describe(Members<WGCompliment>& m);

 private:
  bool isEnabled = true;
  Ref<Text> displayText;
  Ref<CanvasGroup> group;
  Tween shown;
};
