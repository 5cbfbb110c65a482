#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// The dial: what a right answer earns now, which is also how long the question is still open. It waits while a window
// lies over the question, and while a call interrupts the game.
class QZATimerDisplay : public Component {
 public:
  void Setup();  // shows nothing until a question is open
  CallbackList<int> OnTick;

  static void Describe(Members<QZATimerDisplay>& m);

 private:
  void Created() override;
  void Update() override;
  void OnPaused(bool paused);
  void Show(int points);

  Ref<Text> pointsText;
  Ref<Image> ring;
  int shown = 0;
};
