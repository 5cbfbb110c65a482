/*
 * Plays a short animation on the Image of its own object whenever the screen has gone untouched
 * for idleTriggerTime seconds. Update moves the deadline on with each touch and each showing, so
 * the animation repeats for as long as the player stays idle.
 */
#include "engine/input/Pointer.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/time/Time.h"

// Reminds players of something when they have not touched the screen for a while: the image beside it shines, or hops.
class HintReminderAnimation : public Component {
 public:
  void SetNextTime() { nextTime = Time::game + idleTriggerTime; }

  static void Describe(Members<HintReminderAnimation>& m) {
    m.field("idleTriggerTime", &HintReminderAnimation::idleTriggerTime)
        .field("startHidden", &HintReminderAnimation::startHidden)
        .field("doShakeInstead", &HintReminderAnimation::doShakeInstead)
        .handler("SetNextTime", &HintReminderAnimation::SetNextTime);
  }

 private:
  void Start() override {
    SetNextTime();
    startPos = transform().LocalPosition();
    // Hop does not touch the alpha, so an image hidden here would hop unseen. That is why
    // doShakeInstead overrules startHidden.
    if (startHidden && !doShakeInstead) Hide();
  }

  void Update() override {
    if (Pointer::IsHeld() || Pointer::WasPressed()) return SetNextTime();
    if (Time::game < nextTime) return;
    // Set before the animation begins, or the next frame would find the deadline passed and start
    // another.
    SetNextTime();
    if (doShakeInstead)
      Hop();
    else
      Shine();
  }

  void Hop() {
    Picture().SetEnabled(true);
    // Aims at the place noted in Start, not at the current one, so that hops do not add up to a
    // drift.
    JumpTo(this, 1, {.to = startPos, .power = 50, .jumps = 2, .snapping = true});
  }

  Routine Shine() {
    constexpr float pause = 0.5f;
    Picture().SetEnabled(true);
    co_await FadeTo(Ref<Graphic>(&Picture()), 1, 0.3f).Unscaled();
    co_await Seconds{pause};
    co_await FadeTo(Ref<Graphic>(&Picture()), 0, 0.5f).Unscaled();
    co_await Seconds{pause};
    Hide();
  }

  void Hide() {
    Picture().color = Picture().color->WithAlpha(0);
    Picture().SetEnabled(false);
  }
  Image& Picture() const { return *object->Get<Image>(); }

  float idleTriggerTime = 13;
  bool startHidden = true;
  bool doShakeInstead = false;
  double nextTime = 0;
  Vec3 startPos;
};
REGISTER(HintReminderAnimation, Component);
