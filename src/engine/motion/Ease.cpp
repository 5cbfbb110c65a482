#include "engine/motion/Ease.h"

#include <cmath>
#include <numbers>

namespace {
float Power(float t, int exponent) { return static_cast<float>(std::pow(t, exponent)); }
float Expo(float t) { return std::pow(2.f, 10 * (t - 1)); }

// Speeds up over the first half and slows down over the second.
template <class In>
float Both(float t, In in) {
  return t < .5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

// Four falls, each a quarter as high as the one before.
float Bounce(float t) {
  constexpr float gravity = 7.5625f, parts = 2.75f;
  for (auto [end, middle, floor] :
       {std::tuple(1 / parts, 0.f, 0.f), {2 / parts, 1.5f / parts, .75f}, {2.5f / parts, 2.25f / parts, .9375f}})
    if (t < end) return gravity * (t - middle) * (t - middle) + floor;
  t -= 2.625f / parts;
  return gravity * t * t + .984375f;
}
}  // namespace

float Eased(Ease ease, float t) {
  if (t <= 0) return 0;
  if (t >= 1) return ease == Ease::Flash ? 0 : 1;
  float left = 1 - t;
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::QuadIn:
      return t * t;
    case Ease::QuadOut:
      return 1 - left * left;
    case Ease::QuadInOut:
      return t < .5f ? 2 * t * t : 1 - 2 * left * left;
    case Ease::SineIn:
      return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
    case Ease::SineOut:
      return std::sin(t * std::numbers::pi_v<float> / 2);
    case Ease::SineInOut:
      return (1 - std::cos(t * std::numbers::pi_v<float>)) / 2;
    case Ease::CubicIn:
      return Power(t, 3);
    case Ease::CubicOut:
      return 1 - Power(left, 3);
    case Ease::CubicInOut:
      return Both(t, [](float part) { return Power(part, 3); });
    case Ease::QuartIn:
      return Power(t, 4);
    case Ease::QuartOut:
      return 1 - Power(left, 4);
    case Ease::QuartInOut:
      return Both(t, [](float part) { return Power(part, 4); });
    case Ease::QuintOut:
      return 1 - left * left * left * left * left;
    case Ease::BackOut:
      return 1 + left * left * (1.70158f * t - left);  // goes a tenth too far and comes back
    case Ease::BackIn:
      return t * t * (2.70158f * t - 1.70158f);
    case Ease::ExpoIn:
      return Expo(t);
    case Ease::ExpoOut:
      return 1 - Expo(left);
    case Ease::ExpoInOut:
      return Both(t, Expo);
    case Ease::BounceOut:
      return Bounce(t);
    case Ease::Flash:
      return t < .5f ? 2 * t : 2 * left;
    case Ease::CircIn:
      return 1 - std::sqrt(1 - t * t);
    case Ease::CircOut:
      return std::sqrt(1 - left * left);
  }
  return t;
}
