#pragma once

#include "engine/controls/Slider.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// The time that a puzzle leaves, as a bar and in seconds. Only time of play counts: it stands still while a window
// covers the game or the phone is busy with something else.
class MinigameClock : public Component {
 public:
  Callback<> timeUp;

  void Set(float seconds);  // full, and at rest
  void Run() { running = true; }
  void Stop() { running = false; }
  void Stop(Color ink);     // for good: the puzzle is decided
  void Add(float seconds);  // up to the whole time
  bool IsRunning() const { return running; }
  float Remaining() const { return remaining; }

  void SetSpeed(float times);  // for developers; 0 holds it

  static void Describe(Members<MinigameClock>& m);

 private:
  void Update() override;
  void Show();

  Ref<Text> timer;
  Ref<Slider> timerSlider;
  Ref<Image> sliderFill;
  float whole = 1, remaining = 0;
  float speed = 1;
  bool running = false;
};
