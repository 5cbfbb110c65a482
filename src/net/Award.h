#pragma once

#include <string>

#include "core/Hook.h"
#include "engine/values/Decimal.h"

// A gift that waits for the player to collect it.
struct Award {
  std::string id;
  std::string kind;
  Decimal amount;
  std::string text;  // a new profile name

  bool operator==(const Award&) const = default;
};

// The game server has sent one of this kind; then once more with "", when all that came are kept.
struct AwardArrived : Hook<AwardArrived, const std::string&> {
  using Hook::Hook;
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
