#pragma once

#include <string>

#include "core/singletons/MonoSingletonSelfGenerating.h"

// Apple accounts, on phones that have them. The player's stays signed in until they sign out.
class SignInWithApplePlugin : public MonoSingletonSelfGenerating<SignInWithApplePlugin> {
 public:
  static bool IsSupported();
  static bool IsSignInAvailable();  // the game server may forbid it
  static bool IsLoggedIn();

  void LogIn();
  void Logout();
  static inline CallbackList<bool> onSignInComplete;
  const std::string& Proof() const { return proof; }  // for the game server, that the account is the player's

 private:
  void Created() override { object->Survive(); }

  std::string proof;
};
