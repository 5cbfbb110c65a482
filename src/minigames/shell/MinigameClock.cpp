#include "minigames/shell/MinigameClock.h"

#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "minigames/shell/MinigameScreen.h"

void MinigameClock::Set(float seconds) {
  whole = remaining = seconds;
  running = false;
  SetSpeed(1);
  timer->color = Color{1, 1, 1, 1};
  Show();
}

void MinigameClock::Stop(Color ink) {
  Stop();
  timer->color = ink;
}

void MinigameClock::Add(float seconds) {
  remaining = std::min(whole, remaining + seconds);
  Show();
}

void MinigameClock::SetSpeed(float times) {
  speed = times;
  sliderFill->color = speed < 1 ? Color{0.35f, 0.6f, 1, 1} : Color{1, 0.78f, 0.34f, 1};
}

void MinigameClock::Update() {
  if (!running || MinigameScreen::Instance()->IsCovered()) return;
  remaining = std::max(0.f, remaining - Time::delta * speed);
  Show();
  if (remaining > 0) return;
  running = false;
  timeUp();
}

void MinigameClock::Show() {
  timerSlider->SetPart(whole > 0 ? remaining / whole : 0);
  timer->text = FormatNumber(remaining, "##,##0.000");
}

void MinigameClock::Describe(Members<MinigameClock>& m) {
  m.field("timer", &MinigameClock::timer)
      .field("timerSlider", &MinigameClock::timerSlider)
      .field("sliderFill", &MinigameClock::sliderFill);
}
REGISTER(MinigameClock, Component);
