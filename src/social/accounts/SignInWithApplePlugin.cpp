#include "social/accounts/SignInWithApplePlugin.h"

#include "core/app/App.h"
#include "device/Accounts.h"
#include "economy/Knob.h"
#include "player/Player.h"

static const Knob<bool> allowed{"asi", true};

bool SignInWithApplePlugin::IsSupported() { return AppleAccounts::IsSupported(); }
bool SignInWithApplePlugin::IsSignInAvailable() { return IsSupported() && allowed; }
bool SignInWithApplePlugin::IsLoggedIn() { return !App::Player().Properties().appleUserId.empty(); }

void SignInWithApplePlugin::LogIn() {
  if (!IsSignInAvailable()) return;
  AppleAccounts::SignIn([](const std::string& user, const std::string& shown) {
    if (SignInWithApplePlugin* plugin = Instance()) {
      plugin->account = user;
      plugin->proof = shown;
    }
    onSignInComplete.Run(!user.empty());
  });
}

void SignInWithApplePlugin::Logout() {
  Player& player = App::Player();
  player.email.clear();
  player.Properties().profileName = "Player";
  player.Properties().appleUserId.clear();
  player.Properties().Save();
}

REGISTER(SignInWithApplePlugin, Component);
