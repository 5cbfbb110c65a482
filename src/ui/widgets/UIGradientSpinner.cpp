#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Random.h"

// Turns the gradient of the picture beside it.
class UIGradientSpinner : public Component {
 public:
  static void Describe(Members<UIGradientSpinner>& m) { m.field("angleIncrement", &UIGradientSpinner::angleIncrement); }

 private:
  void Enabled() override { Spin(); }

  // Neighbours begin at different moments.
  Routine Spin() {
    co_await Seconds{Random::Shared().Range(0.f, 1.f)};
    while (Image* image = object->Get<Image>()) {
      float angle = image->angle + angleIncrement;
      image->angle = angle >= 180 ? angle - 360 : angle;
      co_await Seconds{0.15f};
    }
  }

  float angleIncrement = 10;  // degrees
};
REGISTER(UIGradientSpinner, Component);
