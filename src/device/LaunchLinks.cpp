#include "device/LaunchLinks.h"

#include <sodium.h>

#include <regex>

#include "device/Phone.h"
#include "engine/net/Http.h"

// An invitation is an address of the studio's, of which the phone gives the game only what follows its "a".
static std::string ActionOf(const std::string& link) {
  static const std::regex invitation("https?://[^/?#]+/?\\?a=([^&#]*)", std::regex::icase);
  std::smatch found;
  if (!std::regex_match(link, found, invitation)) return link;
  std::string text = Json::Object({{"a", UrlUnescape(found[1])}}).Write();
  std::string encoded(sodium_base64_ENCODED_LEN(text.size(), sodium_base64_VARIANT_ORIGINAL), '\0');
  sodium_bin2base64(encoded.data(), encoded.size(), reinterpret_cast<const unsigned char*>(text.data()), text.size(),
                    sodium_base64_VARIANT_ORIGINAL);
  encoded.pop_back();  // the end that C wants
  return UrlEscape(encoded);
}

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
  return link.empty() ? "" : Json::Object({{"identifier", link}, {"action", ActionOf(link)}}).Write();
}
std::string LaunchLinks::NotificationData() { return Phone::Recall("tapped").AsText(); }
std::string LaunchLinks::Referral() { return Phone::Recall("referral").AsText(); }

void LaunchLinks::Consumed(const std::string& identifier) {
  const char* what = identifier.empty() ? "tapped" : "link";
  if (identifier.empty() || Phone::Recall(what).AsText() == identifier) Phone::Remember(what, "");
}
