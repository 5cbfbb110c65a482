#pragma once

#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/interface/Text.h"

// The panel in which the player gives an e-mail address and then the code that was sent to it.
class WGEmailLoginPopup : public Component {
 public:
  enum class State { Login, ConfirmEmail };

  Callback<bool> onLoginAction;  // true: an answer is awaited; false: the panel was closed

  void UpdateUI(State state);
  void ShowAlertMessage(bool error);  // the code was wrong, or has been sent
  void Close() { onLoginAction(false); }

  static void Describe(Members<WGEmailLoginPopup>& m);

 private:
  void Created() override;
  void OnEmailEntered(const std::string& text);
  void OnCodeEntered(const std::string& text);
  void SubmitEmail();
  void SubmitCode();
  void ResendCode();

  Ref<SceneObject> emailGroup, confirmGroup, emailValidError, loadingImage;
  Ref<InputField> emailInput, codeInput;
  Ref<Button> submitEmail, submitCode, resendCode;
  Ref<Text> alertMessage;
  std::string userEmail, verificationCode;  // the last ones that can be right
  bool resendCodeRequest = false;
};
