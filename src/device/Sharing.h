#pragma once

#include <string>

// Hands a text, and maybe a picture's file, to another program of the phone. The game pauses meanwhile. Among those who
// get it are invented people; what they do then happens on the game server at that address.
namespace Sharing {
enum class By { Anything, Mail, Message };
void Share(By by, const std::string& subject, const std::string& text, const std::string& picture = {},
           const std::string& server = {});
}  // namespace Sharing
