/*
 * Scales its object in a triangle over the running clock: from 1 to about 1.18 and back in 1.05
 * seconds, then still for rest.
 */
#include "titles/foilrush/cards/Pulse.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"

void Pulse::Update() {
  constexpr float amp = 0.35f, length = 1.5f * amp;
  float time = static_cast<float>(std::fmod(Time::running, 2 * length + rest));
  transform().SetLocalScale(1 + amp * std::max(0.f, length - std::abs(time - length)));
}

// Switched off in mid-beat, the object would otherwise keep its size.
void Pulse::Disabled() { transform().SetLocalScale(1); }

REGISTER(Pulse, Component);
