#pragma once

#include "engine/objects/Component.h"

// A clock that counts seconds up or down, in the text beside it.
class TimerText : public Component {
 public:
  bool countUp = true;
  Action onCountDownComplete;  // a second after it has shown zero

  void Run();
  void Stop();
  void SetTime(int seconds);
  void AddTime(int seconds);
  bool IsRunning() const { return isRunning; }

  static void Describe(Members<TimerText>& m);

 protected:
  void Start() override;
  virtual void UpdateText();

  int timeValue = 0;

 private:
  Routine Tick();

  bool runOnStart = false;
  bool showHour = false, showMinute = true, showSecond = true;
  bool isRunning = false;
};
