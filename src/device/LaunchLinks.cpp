#include "device/LaunchLinks.h"

#include "device/Phone.h"

// What opened the game last counts. The new one is kept before the old one goes.
void LaunchLinks::Open(const std::string& link) {
  Phone::Remember("link", link);
  Phone::Remember("tapped", "");
}
void LaunchLinks::Tapped(const std::string& data) {
  Phone::Remember("tapped", data);
  Phone::Remember("link", "");
}

// A link is its own identifier, so that one that comes while another is dealt with is not lost with that.
std::string LaunchLinks::Action() {
  std::string link = Phone::Recall("link").AsText();
  return link.empty() ? "" : Json::Object({{"identifier", link}, {"action", link}}).Write();
}
std::string LaunchLinks::NotificationData() { return Phone::Recall("tapped").AsText(); }
std::string LaunchLinks::Referral() { return Phone::Recall("referral").AsText(); }

void LaunchLinks::Consumed(const std::string& identifier) {
  const char* what = identifier.empty() ? "tapped" : "link";
  if (identifier.empty() || Phone::Recall(what).AsText() == identifier) Phone::Remember(what, "");
}
