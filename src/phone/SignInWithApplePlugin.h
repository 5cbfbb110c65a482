#pragma once

#include <string>

#include "core/singletons/MonoSingletonSelfGenerating.h"

// Apple accounts. This platform cannot sign in to one.
class SignInWithApplePlugin : public MonoSingletonSelfGenerating<SignInWithApplePlugin> {
 public:
  static bool IsLoggedIn() { return InstanceExists() && !Instance()->appleUserId.empty(); }
  void Logout();

 private:
  void Created() override { object->Survive(); }

  std::string appleUserId;
};
