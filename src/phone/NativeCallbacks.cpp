/*
 * Passes each message on to the part of the game that deals with it: answers about referral and
 * Facebook go to the store, help desk matters to HelpshiftPlugin, and the registration for
 * notifications to the listeners of NotificationCenter. Describe ties the message names to the
 * methods.
 */
#include "phone/NativeCallbacks.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "engine/storage/Store.h"
#include "phone/HelpshiftPlugin.h"
#include "tracking/TrackerManager.h"

// The first one counts.
void NativeCallbacks::OnAdxReferral(const std::string& referral) {
  // The store keeps the referral between runs, so a later run does not replace it either. The text
  // "none" stands for nothing stored yet.
  if (Store::GetText("adxReferral", "none") != "none") return;
  App::Tracker().SuperProperty("Referral", referral);
  Store::SetText("adxReferral", referral);
}

void NativeCallbacks::OnFacebookRequestAppUserId(const std::string& id) {
  // The answer "fail" is no id, so "sent" is stored in its place.
  Store::SetText("facebook_app_user_id", id == "fail" ? "sent" : id);
}

void NativeCallbacks::SetVideoWatcher() { Store::SetInt("reward_watcher", 1); }

void NativeCallbacks::UpdateDeviceToken() { HelpshiftPlugin::UpdateDeviceToken(); }
void NativeCallbacks::UpdateMetaData() { HelpshiftPlugin::UpdateMetadata(); }
void NativeCallbacks::HandleRemoteNotification(const std::string& payload) {
  HelpshiftPlugin::HandleRemoteNotification(payload);
}

void NativeCallbacks::DidRegisterForNotifications() {
  NotificationCenter::PostNotification(this, "OnPushNotificationsChangedV22");
}

// The studio hears of the first one in each run.
void NativeCallbacks::ReceivedLowMemWarning(const std::string& text) {
  // The exchange sets the flag and gives back its former value, so only the first call gets
  // through.
  if (!std::exchange(hadLowMemWarning, true)) Log::Error("NativeCallbacks. Low Memory Warning on iOS. " + text);
}

void NativeCallbacks::Describe(Members<NativeCallbacks>& m) {
  // The names are matched as text and some differ from their methods, as setVideoWatcher does in
  // its first letter. Renaming a method must leave its name here alone.
  m.handler("OnAdxReferral", &NativeCallbacks::OnAdxReferral)
      .handler("OnFacebookRequestAppUserId", &NativeCallbacks::OnFacebookRequestAppUserId)
      .handler("setVideoWatcher", &NativeCallbacks::SetVideoWatcher)
      .handler("updateDeviceToken", &NativeCallbacks::UpdateDeviceToken)
      .handler("updateMetaData", &NativeCallbacks::UpdateMetaData)
      .handler("handleRemoteNotification", &NativeCallbacks::HandleRemoteNotification)
      .handler("IOSDidRegisterForNotifications", &NativeCallbacks::DidRegisterForNotifications)
      .handler("ReceivedLowMemWarning", &NativeCallbacks::ReceivedLowMemWarning);
}
REGISTER(NativeCallbacks, Component);
