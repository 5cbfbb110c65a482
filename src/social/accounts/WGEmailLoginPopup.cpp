#include "social/accounts/WGEmailLoginPopup.h"

#include "core/app/App.h"
#include "engine/values/Strings.h"
#include "player/Player.h"
#include "social/accounts/EmailAddress.h"
#include "social/accounts/RestoreProgressManager.h"
#include "ui/Localization.h"

void WGEmailLoginPopup::Created() {
  emailInput->ended.Add(this, &WGEmailLoginPopup::OnEmailEntered);
  codeInput->ended.Add(this, &WGEmailLoginPopup::OnCodeEntered);
  codeInput->accepts = [](char32_t character) { return character >= '0' && character <= '9'; };
  submitEmail->clicked.Add(this, &WGEmailLoginPopup::SubmitEmail);
  submitCode->clicked.Add(this, &WGEmailLoginPopup::SubmitCode);
  resendCode->clicked.Add(this, &WGEmailLoginPopup::ResendCode);
}

void WGEmailLoginPopup::UpdateUI(State state) {
  emailGroup->SetActive(state == State::Login);
  confirmGroup->SetActive(state == State::ConfirmEmail);
  emailValidError->SetActive(false);
  alertMessage->object->SetActive(false);
  loadingImage->SetActive(false);
  submitEmail->interactable = !userEmail.empty();
  submitCode->interactable = !verificationCode.empty();
  resendCode->interactable = true;
  if (state == State::ConfirmEmail && std::exchange(resendCodeRequest, false)) ShowAlertMessage(false);
}

void WGEmailLoginPopup::ShowAlertMessage(bool error) {
  alertMessage->object->SetActive(true);
  alertMessage->text =
      error ? Localization::Localize(
                  "email_code_error",
                  "We're Sorry, the code didn't match. Input the right code or try resending another one.")
            : Localization::Localize("code_sent_text", "Code Sent! Check your Inbox!");
}

// Phones add a blank to an address that they complete.
void WGEmailLoginPopup::OnEmailEntered(const std::string& text) {
  const std::string address(Strings::Trim(text));
  bool valid = IsEmailAddress(address);
  submitEmail->interactable = valid;
  emailValidError->SetActive(!valid && !address.empty());
  if (valid) userEmail = address;
}

void WGEmailLoginPopup::OnCodeEntered(const std::string& text) {
  submitCode->interactable = text.size() == 5;
  if (text.size() == 5) verificationCode = text;
}

void WGEmailLoginPopup::SubmitEmail() {
  App::Player().email = userEmail;
  App::Player().SaveState();
  RestoreProgressManager::Instance()->OnEmailLogin(userEmail);
  onLoginAction(true);
}

// The server may want another one after it.
void WGEmailLoginPopup::SubmitCode() {
  RestoreProgressManager::Instance()->ConfirmVerificationCode(std::exchange(verificationCode, {}));
  codeInput->SetValue({});
  onLoginAction(true);
}

void WGEmailLoginPopup::ResendCode() {
  resendCodeRequest = true;
  RestoreProgressManager::Instance()->OnEmailLogin(App::Player().email);
  alertMessage->object->SetActive(false);
  resendCode->interactable = submitCode->interactable = false;
  loadingImage->SetActive(true);
}

void WGEmailLoginPopup::Describe(Members<WGEmailLoginPopup>& m) {
  m.field("emailGroup", &WGEmailLoginPopup::emailGroup)
      .field("confirmGroup", &WGEmailLoginPopup::confirmGroup)
      .field("emailValidError", &WGEmailLoginPopup::emailValidError)
      .field("loadingImage", &WGEmailLoginPopup::loadingImage)
      .field("emailInput", &WGEmailLoginPopup::emailInput)
      .field("codeInput", &WGEmailLoginPopup::codeInput)
      .field("submitEmail", &WGEmailLoginPopup::submitEmail)
      .field("submitCode", &WGEmailLoginPopup::submitCode)
      .field("resendCode", &WGEmailLoginPopup::resendCode)
      .field("alertMessage", &WGEmailLoginPopup::alertMessage)
      .handler("Close", &WGEmailLoginPopup::Close);
}

REGISTER(WGEmailLoginPopup, Component);
