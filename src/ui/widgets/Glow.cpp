/*
 * Runs an endless fade between two alphas while the component is enabled, starting from maxAlpha
 * each time.
 */
#include "engine/motion/Fades.h"
#include "engine/objects/SceneObject.h"

// Grows fainter and stronger again for as long as it is there.
class Glow : public Component {
 public:
  static void Describe(Members<Glow>& m) {
    m.field("cycleDuration", &Glow::cycleDuration)
        .field("maxAlpha", &Glow::maxAlpha)
        .field("minAlpha", &Glow::minAlpha);
  }

 private:
  void Enabled() override {
    auto* group = object->GetOrAdd<CanvasGroup>();
    group->alpha = maxAlpha;
    // One way takes half the cycle: by default 2.5 seconds down and 2.5 back.
    cycle = FadeTo(group, minAlpha, cycleDuration / 2).Ease(Ease::QuadInOut).Endless(Loop::YoYo);
  }
  // An endless tween has no end of its own.
  void Disabled() override { cycle.Kill(); }

  float cycleDuration = 5;
  float maxAlpha = 1, minAlpha = 0.5f;
  Tween cycle;
};
REGISTER(Glow, Component);
