#pragma once

#include <string>

#include "engine/values/Decimal.h"

// A gift that waits for the player to collect it.
struct Award {
  std::string id;
  std::string kind;
  Decimal amount;
  std::string text;  // a new profile name

  bool operator==(const Award&) const = default;
};

enum class PromptType { Ok, Close, OkClose };
inline constexpr std::pair<std::string_view, PromptType> promptTypeNames[] = {
    {"OK", PromptType::Ok}, {"CLOSE", PromptType::Close}, {"OK_CLOSE", PromptType::OkClose}};
constexpr auto& Names(PromptType) { return promptTypeNames; }

// A short message from the game server.
struct MessageParams {
  std::string message;
  PromptType prompt = PromptType::Ok;
  bool localize = false;  // the message is a key
};
