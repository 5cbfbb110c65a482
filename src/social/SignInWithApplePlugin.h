#pragma once

#include <string>

#include "core/singletons/MonoSingletonSelfGenerating.h"

// Signing in with an Apple account, which this platform does not offer. What other devices have left of it can still be
// signed out.
class SignInWithApplePlugin : public MonoSingletonSelfGenerating<SignInWithApplePlugin> {
 public:
  static bool IsSupported() { return false; }
  static bool IsLoggedIn() { return InstanceExists() && !Instance()->appleUserId.empty(); }
  static bool KnobEnabled() { return knobEnabled; }  // the server allows it

  void LogIn() {}
  void Logout();

  void OnServerResponded();
  static void Describe(Members<SignInWithApplePlugin>& m);

  static inline CallbackList<bool> onSignInComplete;  // with success

 private:
  void Created() override;
  static void UpdateKnob();

  std::string appleUserId;
  static inline bool knobEnabled = true;
};
