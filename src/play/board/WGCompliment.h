#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Tween.h"
#include "play/pears/WordStreak.h"

// A short praise near the board. Not shown while another one is visible, nor during a streak, which has its own praise.
class WGCompliment : public Component {
 public:
  void ShowRandom();
  bool IsAvailable2Show() const { return isEnabled && !shown.IsActive() && WordStreak::CurrentStreak() < 2; }

  static void Describe(Members<WGCompliment>& m);

 private:
  void Created() override;
  void Hide();

  bool isEnabled = true;
  Ref<Text> displayText;
  Ref<CanvasGroup> group;
  Tween shown;
};
