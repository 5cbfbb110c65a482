#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Tween.h"

// Praise for the player, over the board. While a word of it is there, another one is not shown.
class WGCompliment : public Component {
 public:
  void ShowRandom();
  bool IsAvailable2Show() const { return isEnabled && !shown.IsActive(); }

  static void Describe(Members<WGCompliment>& m);

 private:
  bool isEnabled = true;
  Ref<Text> displayText;
  Ref<CanvasGroup> group;
  Tween shown;
};
