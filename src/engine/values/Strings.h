#pragma once

#include <string>
#include <string_view>

// Work with UTF-8 text by character, not by byte. What is not UTF-8 counts as one U+FFFD a byte.
namespace Strings {
// The character at byte `at`, which then moves behind it.
char32_t Next(std::string_view text, size_t& at);
void Append(std::string& text, char32_t character);
bool IsUtf8(std::string_view text);
}  // namespace Strings
