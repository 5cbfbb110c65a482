#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Work with UTF-8 text by character, not by byte. What is not UTF-8 counts as one U+FFFD a byte.
namespace Strings {
// The character at byte `at`, which then moves behind it.
char32_t Next(std::string_view text, size_t& at);
void Append(std::string& text, char32_t character);
bool IsUtf8(std::string_view text);

size_t Length(std::string_view text);
std::string Cut(std::string_view text, size_t from, size_t count = std::string_view::npos);
std::vector<std::string> Characters(std::string_view text);

// Letters of English and Spanish, accents included.
std::string Upper(std::string_view text);
std::string Lower(std::string_view text);
std::string Title(std::string_view text);  // each word begins with a capital, the rest is small

std::vector<std::string> Split(std::string_view text, std::string_view separator, bool keepEmpty = true);
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string_view Trim(std::string_view text);
std::string Replace(std::string_view text, std::string_view from, std::string_view to);

// A whole text as a number: digits with a sign and blanks around, for fractions also a point and an exponent.
// False, with `result` unchanged, for anything else and for what does not fit.
bool Parse(std::string_view text, int& result);
bool Parse(std::string_view text, int64_t& result);
bool Parse(std::string_view text, float& result);
bool Parse(std::string_view text, double& result);
}  // namespace Strings
