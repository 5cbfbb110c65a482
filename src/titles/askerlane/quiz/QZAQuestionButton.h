/*
 * Declares an answer button that is set up anew for a question, shown or hidden, and finally
 * marked by comparing its text with the right and the selected answer.
 */
#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Tween.h"

// One of the answers.
class QZAQuestionButton : public Component {
 public:
  void SetupButton(const std::string& answer, bool isRight);
  const std::string& MyAnswer() const { return myAnswer; }
  void SetButtonState(bool shown, bool immediate);
  void SetAnswerSelectedState(const std::string& rightAnswer, const std::string& selected);

  static void Describe(Members<QZAQuestionButton>& m);

 private:
  void Created() override;
  void Mark(const std::string& look, const std::string& sign);

  std::string myAnswer;
  Ref<Button> button;
  Ref<Image> face, sign;  // the sign tells right from wrong without colours
  Ref<Text> myText;
  // Fetched or added in Created, so unlike button, face, sign and myText it isn't named in
  // Describe.
  Ref<CanvasGroup> group;
  Tween fade;
};
