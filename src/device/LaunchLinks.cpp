#include "device/LaunchLinks.h"

#include "device/Phone.h"

// What opened the game last counts.
void LaunchLinks::Open(const std::string& action) {
  Phone::Remember("tapped", "");
  Phone::Remember("link", action);
}
void LaunchLinks::Tapped(const std::string& data) {
  Phone::Remember("link", "");
  Phone::Remember("tapped", data);
}

std::string LaunchLinks::Action() { return Phone::Recall("link").AsText(); }
std::string LaunchLinks::NotificationData() { return Phone::Recall("tapped").AsText(); }
std::string LaunchLinks::Referral() { return Phone::Recall("referral").AsText(); }

void LaunchLinks::Consumed() {
  if (!Action().empty()) Phone::Remember("link", "");
  if (!NotificationData().empty()) Phone::Remember("tapped", "");
}
