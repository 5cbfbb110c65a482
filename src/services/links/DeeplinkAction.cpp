#include "services/links/DeeplinkAction.h"

#include <sodium.h>

#include "engine/net/Http.h"
#include "engine/values/Json.h"
#include "engine/values/Strings.h"

DeeplinkAction::DeeplinkAction(const std::string& text) : encodedAction(text) {
  Json wrapper;
  if (Json::Parse(text, wrapper) && wrapper.IsObject()) {
    identifier = wrapper["identifier"].ToText();
    encodedAction = wrapper["action"].ToText();
    if (std::string own = wrapper["parameters"]["g"].ToText(); !own.empty()) encodedAction = own;
  }
  decodedAction = Base64ForUrlDecode(encodedAction).value_or("");
}

std::string DeeplinkAction::Base64ForUrlEncode(std::string_view text) {
  std::string encoded(sodium_base64_encoded_len(text.size(), sodium_base64_VARIANT_ORIGINAL), '\0');
  sodium_bin2base64(encoded.data(), encoded.size(), reinterpret_cast<const unsigned char*>(text.data()), text.size(),
                    sodium_base64_VARIANT_ORIGINAL);
  encoded.pop_back();  // the end that C wants
  return UrlEscape(encoded);
}

std::optional<std::string> DeeplinkAction::Base64ForUrlDecode(const std::string& encoded) {
  std::string base64 = UrlUnescape(encoded), text(base64.size(), '\0');
  size_t size = 0;
  if (sodium_base642bin(reinterpret_cast<unsigned char*>(text.data()), text.size(), base64.data(), base64.size(),
                        nullptr, &size, nullptr, sodium_base64_VARIANT_ORIGINAL) != 0)
    return {};
  text.resize(size);
  return Strings::IsUtf8(text) ? std::optional(text) : std::nullopt;
}
