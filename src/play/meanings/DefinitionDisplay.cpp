#include "engine/motion/Fades.h"

// A small panel that goes by itself a moment after it was shown.
class DefinitionDisplay : public Component {
 public:
  static void Describe(Members<DefinitionDisplay>& m) {
    m.field("waitTime", &DefinitionDisplay::waitTime)
        .field("fadeTime", &DefinitionDisplay::fadeTime)
        .field("group", &DefinitionDisplay::group);
  }

 private:
  void Enabled() override { Leave(); }

  Routine Leave() {
    group->alpha = 1;
    co_await Seconds{waitTime};
    co_await FadeTo(group, 0, fadeTime).Ease(Ease::Linear);
    object->SetActive(false);
  }

  float waitTime = 2, fadeTime = 0.5f;
  Ref<CanvasGroup> group;
};
REGISTER(DefinitionDisplay, Component);
