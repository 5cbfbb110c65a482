#include "engine/input/Pointer.h"
#include "engine/objects/Component.h"
#include "engine/time/Time.h"

namespace {
enum class TimeEffect { SpeedUp, SlowDown, Pause };
constexpr auto Names(TimeEffect) {
  return std::to_array<std::pair<std::string_view, TimeEffect>>(
      {{"SpeedUp", TimeEffect::SpeedUp}, {"SlowDown", TimeEffect::SlowDown}, {"Pause", TimeEffect::Pause}});
}
constexpr float timeScales[] = {8, 0.2f, 0};
}  // namespace

// Game time runs faster or slower while it is held. A pause lasts until the next press.
class UIButtonEventSpeedUpTime : public Component, public PressHandler, public HoverHandler {
 public:
  void OnPointerDown(const PointerEvent&) override {
    Time::scale = Time::scale == 0 ? 1 : timeScales[static_cast<int>(timeEffect)];
  }
  void OnPointerUp(const PointerEvent&) override { ResetSoon(); }
  void OnPointerExit(const PointerEvent&) override { ResetSoon(); }

  static void Describe(Members<UIButtonEventSpeedUpTime>& m) {
    m.field("timeEffect", &UIButtonEventSpeedUpTime::timeEffect)
        .handler("ResetTimeScale", &UIButtonEventSpeedUpTime::ResetTimeScale);
  }

 private:
  // In game time, which stands still during a pause.
  void ResetSoon() {
    CancelCalls();
    CallLater("ResetTimeScale", 0.01f);
  }
  void ResetTimeScale() { Time::scale = 1; }

  TimeEffect timeEffect = TimeEffect::SpeedUp;
};
REGISTER(UIButtonEventSpeedUpTime, Component);
