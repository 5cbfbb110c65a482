#include "social/accounts/EmailAddress.h"

#include <regex>

bool IsEmailAddress(const std::string& text) {
  static const std::string atom = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+", label = "[a-z0-9](?:[a-z0-9-]*[a-z0-9])?";
  static const std::regex form(atom + "(?:\\." + atom + ")*@(?:" + label + "\\.)+" + label,
                               std::regex::icase | std::regex::optimize);
  return text.size() <= 254 && std::regex_match(text, form);
}
