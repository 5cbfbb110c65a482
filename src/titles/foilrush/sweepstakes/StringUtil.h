#pragma once

#include <string>
#include <string_view>

// What the service's interface does with texts.
namespace StringUtil {
std::string ReverseString(std::string_view text);  // by character

// Whether a text looks like one, judged by its ends.
bool IsJson(std::string_view text);
bool IsPlist(std::string_view text);
bool IsDigitsOnly(std::string_view text);  // also true for an empty one

std::string UpperFirst(std::string_view text);
std::string LowerFirst(std::string_view text);
std::string ToCamelCase(std::string_view text, bool capitalized = false);  // "card_type" as "cardType"
std::string ToDashed(std::string_view text);                               // "cardType" as "card-type"
std::string ToUnderscore(std::string_view text);
}  // namespace StringUtil
