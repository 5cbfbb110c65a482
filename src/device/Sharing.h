#pragma once

#include <string>

// Hands a text to another program of the phone. The game pauses meanwhile.
namespace Sharing {
enum class By { Anything, Mail, Message };
void Share(By by, const std::string& subject, const std::string& text);
}  // namespace Sharing
