#include "titles/foilrush/cards/Pulse.h"

#include <cmath>

#include "engine/time/Time.h"

void Pulse::Update() {
  constexpr float amp = 0.35f, length = 1.5f * amp;
  float time = static_cast<float>(std::fmod(Time::running, 2 * length));
  transform().SetLocalScale(1 + amp * (time < length ? time : 2 * length - time));
}

void Pulse::Disabled() { transform().SetLocalScale(1); }

REGISTER(Pulse, Component);
