#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Tween.h"

// Slides out beside a counter and tells how many coins have been added so far.
class PlayerCoinAddedBalance : public Component {
 public:
  void Add(int coins);
  void Add(int coins, float delay);

  static void Describe(Members<PlayerCoinAddedBalance>& m);

 private:
  void Start() override;
  void Enabled() override { showingValue = 0; }
  void Show();
  void Hide();
  void ShowPartners(bool shown);
  void Punch(float strength, float seconds);
  Routine AddLater(int coins, float delay);
  Routine HideWhenOver();

  Ref<CanvasGroup> canvasGroup;
  Ref<SceneObject> slideOut;
  Ref<Text> text;
  std::vector<Ref<SceneObject>> opposingPartners;  // they make room
  float showDuration = 3;                          // after the last coin

  bool isShowing = false;
  bool bumped = false;  // the first sum is bumped a second time, harder
  int showingValue = 0;
  float remainingTime = 0;
  Vec2 slideOutPosition;
  Tween punch;
};
