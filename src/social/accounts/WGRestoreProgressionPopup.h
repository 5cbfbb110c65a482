#pragma once

#include "engine/interface/Text.h"
#include "social/accounts/RestoreProgressManager.h"
#include "social/accounts/WGEmailLoginPopup.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGWindowManager.h"

// Where the player signs in and out, and chooses between the account's progress and this device's.
class WGRestoreProgressionPopup : public WGWindow {
 public:
  enum class State { InitLogin, EmailLogin, ConfirmEmail, PreviousProgression, Login, ConfirmLogout, Reminder };

  void RemindOfSignIn();  // instead of the first view

  static void Describe(Members<WGRestoreProgressionPopup>& m);

 private:
  void Created() override;
  void Enabled() override;
  void EnterFirst();
  void Enter(State state);
  void ShowLoading();
  void OnServerResponded();
  void OnServerError(bool noConnection);
  void OnImportResponded(RestoreProgressManager::ServerResponse response);
  void OnLoginAction(bool awaitsAnswer);

  // The buttons.
  void SignIn() { Enter(State::InitLogin); }
  void SignInByEmail(bool connected);
  void SignInWithApple(bool connected);
  void OnAppleSignedIn(bool success);
  void TakeProgression() { Choose(true); }
  void KeepOwn() { Choose(false); }
  void Choose(bool import);
  void AskLogout() { Enter(State::ConfirmLogout); }
  void KeepSignedIn() { Enter(State::Login); }
  void Logout();

  State state = State::InitLogin;
  bool reminds = false;
  std::map<std::string, Ref<SceneObject>> views;  // by state; several may share one
  Ref<SceneObject> loading;
  Ref<Text> loadingTitle, loadingText, version, support, progression, signedIn;
  Ref<WGEmailLoginPopup> email;
  Ref<PaneNetworkedButton> emailButton, appleButton;
};

constexpr std::pair<std::string_view, WGRestoreProgressionPopup::State> restoreStateNames[] = {
    {"InitLogin", WGRestoreProgressionPopup::State::InitLogin},
    {"EmailLogin", WGRestoreProgressionPopup::State::EmailLogin},
    {"ConfirmEmail", WGRestoreProgressionPopup::State::ConfirmEmail},
    {"PreviousProgression", WGRestoreProgressionPopup::State::PreviousProgression},
    {"Login", WGRestoreProgressionPopup::State::Login},
    {"ConfirmLogout", WGRestoreProgressionPopup::State::ConfirmLogout},
    {"Reminder", WGRestoreProgressionPopup::State::Reminder}};
constexpr auto& Names(WGRestoreProgressionPopup::State) { return restoreStateNames; }
