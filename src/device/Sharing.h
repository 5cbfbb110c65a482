#pragma once

#include <string>

// Hands a text, and maybe a picture's file, to another program of the phone. The game pauses meanwhile.
namespace Sharing {
enum class By { Anything, Mail, Message };
void Share(By by, const std::string& subject, const std::string& text, const std::string& picture = {});
}  // namespace Sharing
