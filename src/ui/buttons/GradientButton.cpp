/*
 * Adds gradients to two kinds of button through a template over their base class. A change of
 * state reaches ShowState, which picks the look for it and lets Crossfade set it at once or blend
 * towards it; after that the base class does its own part.
 */
#include "engine/interface/Image.h"
#include "ui/buttons/PaneNetworkedButton.h"

namespace {
struct GradientInfo {
  Color color1, color2;
  float angle = 0;

  static void Describe(Members<GradientInfo>& m) {
    m.field("color1", &GradientInfo::color1)
        .field("color2", &GradientInfo::color2)
        .field("angle", &GradientInfo::angle);
  }
};

GradientInfo Lerp(const GradientInfo& from, const GradientInfo& to, float part) {
  // The leading "::" is needed: inside this namespace the call for the angle would otherwise find
  // only this function.
  return {::Lerp(from.color1, to.color1, part), ::Lerp(from.color2, to.color2, part),
          ::Lerp(from.angle, to.angle, part)};
}

// A button whose picture changes from one gradient to another.
template <class Base>
class WithGradients : public Base {
 protected:
  using State = Selectable::State;

  void Enabled() override {
    Base::Enabled();
    // Set without a fade, so the button appears in the look of its present state.
    ShowState(this->GetState(), true);
  }

  void ShowState(State state, bool atOnce) override {
    // The order has to match the values of Selectable::State, which serve as the index.
    const GradientInfo* looks[] = {&normal, &hover, &pressed, &disabled};
    Crossfade(*looks[static_cast<int>(state)], atOnce ? 0 : duration);
    Base::ShowState(state, atOnce);
  }

  template <class Type>
  static void DescribeGradients(Members<Type>& m) {
    m.field("gradient_default", &Type::normal)
        .field("gradient_hover", &Type::hover)
        .field("gradient_pressed", &Type::pressed)
        .field("gradient_disabled", &Type::disabled)
        .field("duration", &Type::duration);
  }

  GradientInfo normal, hover, pressed, disabled;
  float duration = 0.1f;

 private:
  void Crossfade(const GradientInfo& to, float seconds) {
    Image* image = dynamic_cast<Image*>(this->target.get());
    if (!image) return;
    auto show = [image](const GradientInfo& now) {
      image->gradient = true;
      image->color = now.color1;
      image->second = now.color2;
      image->angle = now.angle;
    };
    // An earlier fade is stopped first, or both would write to the same image. The new one starts
    // from what the image shows now, so a fade that is cut short goes on without a jump.
    fading.Kill();
    if (seconds <= 0) return show(to);
    GradientInfo from{image->color, image->second, image->angle};
    // Part runs evenly from 0 to 1: with a duration of 0.1 seconds and angles from 0 to 90, the
    // angle is 45 after 0.05 seconds. At exactly 1 the goal itself is shown, so no rounding
    // remains.
    fading = Tween::To(
                 image, 0.f, [=](float part) { show(part == 1 ? to : Lerp(from, to, part)); }, 1.f, seconds)
                 .Ease(Ease::Linear);
  }

  Tween fading;
};
}  // namespace

class GradientButton : public WithGradients<Button> {
 public:
  static void Describe(Members<GradientButton>& m) { DescribeGradients(m); }
};
REGISTER(GradientButton, Button);

class PaneNetworkedGradientButton : public WithGradients<PaneNetworkedButton> {
 public:
  static void Describe(Members<PaneNetworkedGradientButton>& m) { DescribeGradients(m); }
};
REGISTER(PaneNetworkedGradientButton, PaneNetworkedButton);
