#include "social/SignInWithApplePlugin.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "player/Player.h"
#include "player/StorageManager.h"

void SignInWithApplePlugin::Created() {
  object->Survive();
  NotificationCenter::AddObserver(this, "OnServerResponded");
  UpdateKnob();
}

void SignInWithApplePlugin::UpdateKnob() {
  JsonDictionary knobs = App::Storage().GetKnobs().GetGameplayKnobs();
  if (knobs.Contains("asi")) knobEnabled = knobs.GetBool("asi");
}

void SignInWithApplePlugin::OnServerResponded() {
  NotificationCenter::RemoveObserver(this, "OnServerResponded");
  UpdateKnob();
}

void SignInWithApplePlugin::Logout() {
  Player& player = App::Player();
  player.email.clear();
  player.Properties().profileName = "Player";
  player.Properties().appleUserId.clear();
  appleUserId.clear();
}

void SignInWithApplePlugin::Describe(Members<SignInWithApplePlugin>& m) {
  m.handler("OnServerResponded", &SignInWithApplePlugin::OnServerResponded);
}

REGISTER(SignInWithApplePlugin, Component);
