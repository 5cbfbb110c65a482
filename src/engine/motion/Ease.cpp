#include "engine/motion/Ease.h"

#include <cmath>

float Eased(Ease ease, float t) {
  if (t <= 0) return 0;
  if (t >= 1) return 1;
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
    case Ease::QuintOut:
      return 1 - left * left * left * left * left;
    case Ease::BackOut:
      return 1 + left * left * (1.70158f * t - left);  // goes a tenth too far and comes back
    case Ease::CircIn:
      return 1 - std::sqrt(1 - t * t);
  }
  return t;
}
