#pragma once

#include "core/singletons/MonoSingleton.h"

// What the phone tells the game of its own accord: messages by name, some with a text.
class NativeCallbacks : public MonoSingleton<NativeCallbacks> {
 public:
  static void Describe(Members<NativeCallbacks>& m);

 private:
  void OnAdxReferral(const std::string& referral);  // by whom the player was sent here
  void OnFacebookRequestAppUserId(const std::string& id);
  void SetVideoWatcher();
  void UpdateDeviceToken();  // the phone can take messages now
  void UpdateMetaData();     // the help desk wants to know how the player is doing
  void DidRegisterForNotifications();
  void HandleRemoteNotification(const std::string& payload);  // a reply of the help desk
  void ReceivedLowMemWarning(const std::string& text);

  bool hadLowMemWarning = false;
};
