#include "engine/controls/Button.h"
#include "engine/motion/Fades.h"
#include "play/MainController.h"

// A part of a level's screen that fades in with the level and out once all its words are found.
class AnimatedTransitionUIElement : public Component {
 public:
  static void Describe(Members<AnimatedTransitionUIElement>& m) {
    m.field("transitionIn", &AnimatedTransitionUIElement::transitionIn)
        .field("outDelay", &AnimatedTransitionUIElement::outDelay);
  }

 private:
  void Created() override { group = object->GetOrAdd<CanvasGroup>(); }

  void Start() override {
    MainController* level = MainController::Instance();
    if (!level) return;
    level->onLevelComplete.Add(this, &AnimatedTransitionUIElement::FadeOut);
    if (!transitionIn) return;
    group->alpha = 0;
    FadeIn();
  }

  // The first frame of a level takes long.
  Routine FadeIn() {
    co_await NextFrame{};
    fading = FadeTo(group, 1, 0.25f);
  }

  void FadeOut() {
    if (Button* button = object->Get<Button>()) button->interactable = false;
    fading.Kill();
    fading = FadeTo(group, 0, 0.5f).Delay(outDelay);
  }

  bool transitionIn = false;
  float outDelay = 0;
  Ref<CanvasGroup> group;
  Tween fading;
};
REGISTER(AnimatedTransitionUIElement, Component);
