#pragma once

#include "device/LaunchLinks.h"

// The device's side of links.
namespace DeeplinkPlugin {
inline std::string GetAction() { return LaunchLinks::Action(); }
inline std::string GetNotificationData() { return LaunchLinks::NotificationData(); }
inline void NotifyActionConsumed(const std::string& identifier) { LaunchLinks::Consumed(identifier); }
// The attribution service may know a link that the player had followed before the game was installed.
void SendDeferredLinkToAdjust();
}  // namespace DeeplinkPlugin
