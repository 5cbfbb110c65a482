#pragma once

#include <optional>

#include "core/singletons/MonoSingleton.h"
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"

// Signs the player in, by an e-mail address and the code sent to it, and brings the progress of that account to this
// device. Whoever shows this listens to the two events.
class RestoreProgressManager : public MonoSingleton<RestoreProgressManager> {
 public:
  enum class LoginMethod { None, Email, Apple };
  enum class ServerResponse { WaitingVerification, LoginComplete, ImportSuccess, LogoutComplete, PreviousProgression };

  // What the account holds, offered in place of this device's progress.
  struct Progression {
    DateTime lastPlayed;
    int level = 1;
    Decimal coins, goldenCurrency;
  };

  void OnEmailLogin(const std::string& email);
  void OnAppleLogin();
  void ConfirmVerificationCode(const std::string& code);
  Routine ConfirmImport(bool import);  // or keep this device's progress
  void LogoutRequest();

  LoginMethod GetLoginMethod() const { return loginMethod; }
  bool IsLoggedIn() const { return loginMethod != LoginMethod::None; }
  const std::optional<Progression>& PreviousProgression() const { return previousProgression; }
  static bool HasPreviousProgression();  // outlasts the program until the player has chosen

  bool ShouldShowReminder() const;  // once, to players who have much to lose
  static void MarkReminderShown();

  static inline CallbackList<bool> onServerError;  // true: there was no connection; false: the server refused
  static inline CallbackList<ServerResponse> onImportResponded;

  void OnServerResponded() { UpdateLoginStatus(); }
  static void Describe(Members<RestoreProgressManager>& m);

 private:
  void InitMonoSingleton() override;
  void UpdateLoginStatus();
  void OnReply(const Json& reply);
  void SignOut();
  void ImportUser(const Json& reply);
  void KeepProgression(const Json& told);

  LoginMethod loginMethod = LoginMethod::None;
  std::optional<Progression> previousProgression;
};
