#include "titles/foilrush/sweepstakes/StringUtil.h"

#include <algorithm>

#include "engine/values/Strings.h"

namespace {
bool Encloses(std::string_view text, std::string_view begin, std::string_view end) {
  return text.starts_with(begin) && text.ends_with(end);
}

bool IsUpper(const std::string& character) { return Strings::Lower(character) != character; }
bool IsLetterOrDigit(const std::string& character) {
  return Strings::Lower(character) != Strings::Upper(character) || StringUtil::IsDigitsOnly(character);
}

// Words begin behind whatever is neither letter nor digit, and where a capital follows something small.
std::string SplitCamelCase(std::string_view text, std::string_view separator) {
  std::string split;
  bool dropped = false, wasUpper = false, first = true;
  for (const std::string& character : Strings::Characters(text)) {
    if (IsLetterOrDigit(character)) {
      if (!first && (dropped || (IsUpper(character) && !wasUpper))) split += separator;
      split += Strings::Lower(character);
      wasUpper = IsUpper(character);
      dropped = false;
    } else {
      dropped = true;
    }
    first = false;
  }
  return split;
}
}  // namespace

std::string StringUtil::ReverseString(std::string_view text) {
  auto characters = Strings::Characters(text);
  std::ranges::reverse(characters);
  return Strings::Join(characters, "");
}

bool StringUtil::IsJson(std::string_view text) {
  text = Strings::Trim(text);
  return Encloses(text, "{", "}") || Encloses(text, "[", "]");
}

bool StringUtil::IsPlist(std::string_view text) {
  static constexpr std::string_view begin = "<?xml", end = "</plist>";
  text = Strings::Trim(text);
  return text.size() > begin.size() + end.size() && Encloses(text, begin, end);
}

bool StringUtil::IsDigitsOnly(std::string_view text) {
  return std::ranges::all_of(text, [](char letter) { return letter >= '0' && letter <= '9'; });
}

std::string StringUtil::UpperFirst(std::string_view text) {
  return Strings::Upper(Strings::Cut(text, 0, 1)) + Strings::Cut(text, 1);
}

std::string StringUtil::LowerFirst(std::string_view text) {
  return Strings::Lower(Strings::Cut(text, 0, 1)) + Strings::Cut(text, 1);
}

std::string StringUtil::ToCamelCase(std::string_view text, bool capitalized) {
  std::string camel;
  bool begins = capitalized;
  for (const std::string& character : Strings::Characters(text)) {
    bool separates = character == "-" || character == "_";
    if (!separates) camel += begins ? Strings::Upper(character) : character;
    begins = separates;
  }
  return camel;
}

std::string StringUtil::ToDashed(std::string_view text) { return SplitCamelCase(text, "-"); }
std::string StringUtil::ToUnderscore(std::string_view text) { return SplitCamelCase(text, "_"); }
