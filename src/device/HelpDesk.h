#pragma once

#include <string>

#include "engine/values/Json.h"

// The studio's help desk, an outside service that lies over the game: answers to what players often ask, and a way to
// write to its staff.
namespace HelpDesk {
bool Start(const std::string& apiKey, const std::string& domain, const std::string& appId);  // false: it cannot
void SetMetadata(const Json& player);  // what the staff see of those who write
void LogIn(const std::string& user);
void RegisterToken(const std::string& token);  // by which the phone takes its replies
void TakeReply(const std::string& payload);    // one of them, as it came

void ShowConversation();
void ShowAnswers();
}  // namespace HelpDesk
