/*
 * Signing out clears the player's email and Apple id and sets the profile name back to "Player".
 */
#include "phone/SignInWithApplePlugin.h"

#include "core/app/App.h"
#include "player/Player.h"

void SignInWithApplePlugin::Logout() {
  Player& player = App::Player();
  player.email.clear();
  player.Properties().profileName = "Player";
  player.Properties().appleUserId.clear();
  appleUserId.clear();
}

REGISTER(SignInWithApplePlugin, Component);
