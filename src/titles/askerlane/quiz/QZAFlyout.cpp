#include "titles/askerlane/quiz/QZAFlyout.h"

#include "engine/input/UntilTouched.h"
#include "engine/motion/Fades.h"
#include "engine/objects/SceneObject.h"

Routine QZAFlyout::DisplayFlyout(std::string text, float seconds) {
  flyoutText->text = text;
  auto* group = flyoutObject->GetOrAdd<CanvasGroup>();
  group->alpha = 0;
  flyoutObject->SetActive(true);
  co_await FadeTo(group, 1, 0.2f);
  co_await UntilTouched(seconds);
  co_await FadeTo(group, 0, 0.2f);
  flyoutObject->SetActive(false);
}

void QZAFlyout::Describe(Members<QZAFlyout>& m) {
  m.field("flyoutObject", &QZAFlyout::flyoutObject).field("flyoutText", &QZAFlyout::flyoutText);
}
REGISTER(QZAFlyout, Component);
