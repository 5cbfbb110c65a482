/*
 * Shows one answer, reports a tap on it to the controller by its text, and afterwards marks it as
 * right or wrong. The text is also what the marking compares, so the answers to a question have to
 * differ.
 */
#include "titles/askerlane/quiz/QZAQuestionButton.h"

#include "core/config/CompanyDevices.h"
#include "engine/motion/Fades.h"
#include "engine/objects/SceneObject.h"
#include "titles/askerlane/QZAHackBehavior.h"
#include "titles/askerlane/quiz/QZAMainController.h"

void QZAQuestionButton::Created() {
  group = object->GetOrAdd<CanvasGroup>();
  button->clicked.Add({this, [this] { QZAMainController::Instance()->OnAnswerClicked(myAnswer); }});
}

void QZAQuestionButton::SetupButton(const std::string& answer, bool isRight) {
  myAnswer = answer;
  myText->text = answer;
  myText->color = isRight && QZAHackBehavior::highlightsAnswer && CompanyDevices::Instance().CompanyDevice()
                      ? Color{0, 1, 0, 1}
                      : Color{};
  face->picture = "askerlane/stage/answer";
  sign->object->Parent()->SetActive(false);
}

// Taps switch over at once, while the alpha may take 0.35 seconds to follow. The old fade is
// killed first, or it would work against the new state.
void QZAQuestionButton::SetButtonState(bool shown, bool immediate) {
  fade.Kill();
  button->interactable = shown;
  group->blocksTaps = shown;
  if (immediate)
    group->alpha = shown ? 1.f : 0.f;
  else if (*group->alpha != (shown ? 1.f : 0.f))
    fade = FadeTo(group, shown ? 1 : 0, 0.35f);
}

// With "A" right and "B" selected, A gets the check, B the cross, and the others fade out. A
// selection that matches no button leaves just the right answer marked.
void QZAQuestionButton::SetAnswerSelectedState(const std::string& rightAnswer, const std::string& selected) {
  button->interactable = false;
  if (myAnswer == rightAnswer)
    Mark("askerlane/stage/answer_right", "icons/check");
  else if (myAnswer == selected)
    Mark("askerlane/stage/answer_wrong", "icons/close");
  else
    SetButtonState(false, false);
}

void QZAQuestionButton::Mark(const std::string& look, const std::string& icon) {
  face->picture = look;
  sign->picture = icon;
  sign->object->Parent()->SetActive(true);
}

void QZAQuestionButton::Describe(Members<QZAQuestionButton>& m) {
  m.field("button", &QZAQuestionButton::button)
      .field("face", &QZAQuestionButton::face)
      .field("sign", &QZAQuestionButton::sign)
      .field("myText", &QZAQuestionButton::myText);
}
REGISTER(QZAQuestionButton, Component);
