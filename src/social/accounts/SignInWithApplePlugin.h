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
  // For the game server: the account, and that it is the player's. Only once the server has agreed they are signed in.
  const std::string& Account() const { return account; }
  const std::string& Proof() const { return proof; }

 private:
  void Created() override { object->Survive(); }

  std::string account, proof;
};
