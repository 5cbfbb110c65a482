#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "services/links/DeeplinkSource.h"

// What somebody outside wants of the game: a small JSON object, in a form that survives as a part of an address.
struct DeeplinkAction {
  // Such a form, or an object that holds it and says who it is.
  explicit DeeplinkAction(const std::string& text);
  bool IsValidAction() const { return !decodedAction.empty(); }

  static std::string Base64ForUrlEncode(std::string_view text);
  static std::optional<std::string> Base64ForUrlDecode(const std::string& encoded);

  std::string identifier;
  std::string encodedAction, decodedAction;
  DeeplinkSource source = DeeplinkSource::PlainDeeplink;
};
