/*
 * Reads and writes UTF-8 one character at a time. Decode checks and composes the bytes, Next turns
 * its failures into U+FFFD and moves on, and counting, cutting and changing case walk the text
 * through Next. Append is the way back from a character to bytes. Split, Trim and Replace work on
 * bytes instead, and the Parse functions share one template that writes its result only on
 * success.
 */
#include "engine/values/Strings.h"

#include <charconv>
#include <cmath>

namespace {
constexpr char32_t replacement = 0xFFFD;

// How many bytes the character at `at` has; 0 when they are not UTF-8 (too long a form, a surrogate, cut off…).
int Decode(std::string_view text, size_t at, char32_t& character) {
  auto first = static_cast<unsigned char>(text[at]);
  if (first < 0x80) return character = first, 1;
  int length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
  // Bytes 0x80 to 0xBF only continue a character, and 0xC0 and 0xC1 could only begin forms that
  // are too long. The length is checked here, before the loop reads the bytes that follow.
  if (first < 0xC2 || first > 0xF4 || at + length > text.size()) return 0;
  // Keeps the payload bits of the first byte: for é, C3 A9, the mask is 0x1F and leaves 3, and the
  // loop makes 3 << 6 | 0x29 = 0xE9 of it.
  character = first & (0x7F >> length);
  for (int i = 1; i < length; i++) {
    auto next = static_cast<unsigned char>(text[at + i]);
    if ((next & 0xC0) != 0x80) return 0;
    character = character << 6 | (next & 0x3F);
  }
  constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
  bool surrogate = character >= 0xD800 && character < 0xE000;
  return character < least[length] || character > 0x10FFFF || surrogate ? 0 : length;
}

// Small and capital letters lie 32 apart, in ASCII as in Latin-1, where × and ÷ sit among them.
char32_t ToUpper(char32_t c) {
  bool small = (c >= 'a' && c <= 'z') || (c >= 0xE0 && c <= 0xFE && c != 0xF7);
  return small ? c - 32 : c;
}
char32_t ToLower(char32_t c) {
  bool capital = (c >= 'A' && c <= 'Z') || (c >= 0xC0 && c <= 0xDE && c != 0xD7);
  return capital ? c + 32 : c;
}
bool IsLetter(char32_t c) { return ToUpper(c) != c || ToLower(c) != c; }

template <typename Change>
std::string Map(std::string_view text, Change change) {
  std::string result;
  result.reserve(text.size());
  for (size_t at = 0; at < text.size();) Strings::Append(result, change(Strings::Next(text, at)));
  return result;
}

template <typename Number>
bool ParseNumber(std::string_view text, Number& result) {
  text = Strings::Trim(text);
  // from_chars takes no plus, so one is removed, but not from "+-5", which would then pass as -5.
  if (text.starts_with('+') && !text.substr(1).starts_with('-')) text.remove_prefix(1);
  Number number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // from_chars stops at the first character it can't use, so "12a" is refused by its end; it also
  // reads "inf" and "nan", which isfinite refuses.
  if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(static_cast<double>(number)))
    return false;
  result = number;
  return true;
}
}  // namespace

char32_t Strings::Next(std::string_view text, size_t& at) {
  char32_t character = replacement;
  int length = Decode(text, at, character);
  // A bad byte still moves on by one, so that loops over the text come to an end. On entry `at`
  // has to be below the size.
  at += length ? length : 1;
  return length ? character : replacement;
}

void Strings::Append(std::string& text, char32_t c) {
  if (c > 0x10FFFF || (c >= 0xD800 && c < 0xE000)) c = replacement;
  auto rest = [&](int shift) { text += static_cast<char>(0x80 | (c >> shift & 0x3F)); };
  if (c < 0x80) {
    text += static_cast<char>(c);
  } else if (c < 0x800) {
    text += static_cast<char>(0xC0 | c >> 6), rest(0);
  } else if (c < 0x10000) {
    text += static_cast<char>(0xE0 | c >> 12), rest(6), rest(0);
  } else {
    text += static_cast<char>(0xF0 | c >> 18), rest(12), rest(6), rest(0);
  }
}

bool Strings::IsUtf8(std::string_view text) {
  char32_t character;
  for (size_t at = 0; at < text.size();) {
    int length = Decode(text, at, character);
    if (!length) return false;
    at += length;
  }
  return true;
}

size_t Strings::Length(std::string_view text) {
  size_t count = 0;
  for (size_t at = 0; at < text.size(); count++) Next(text, at);
  return count;
}

std::string Strings::Cut(std::string_view text, size_t from, size_t count) {
  // Both counts are characters and become byte positions: for "año", 1 and 1, start is 1 and end
  // is 3. A `from` past the end gives an empty text.
  size_t start = 0;
  while (from-- > 0 && start < text.size()) Next(text, start);
  size_t end = start;
  while (count-- > 0 && end < text.size()) Next(text, end);
  return std::string(text.substr(start, end - start));
}

std::vector<std::string> Strings::Characters(std::string_view text) {
  std::vector<std::string> result;
  for (size_t at = 0, start = 0; at < text.size(); start = at) {
    Next(text, at);
    result.emplace_back(text.substr(start, at - start));
  }
  return result;
}

std::string Strings::Upper(std::string_view text) { return Map(text, ToUpper); }
std::string Strings::Lower(std::string_view text) { return Map(text, ToLower); }

std::string Strings::Title(std::string_view text) {
  bool inside = false;
  return Map(text, [&](char32_t c) {
    char32_t changed = inside ? ToLower(c) : ToUpper(c);
    // An apostrophe within a word does not end it: "don't" becomes "Don't", not "Don'T".
    inside = IsLetter(c) || (inside && c == '\'');
    return changed;
  });
}

std::vector<std::string> Strings::Split(std::string_view text, std::string_view separator, bool keepEmpty) {
  std::vector<std::string> parts;
  for (size_t start = 0, end = 0; end != text.npos; start = end + separator.size()) {
    end = separator.empty() ? text.npos : text.find(separator, start);
    // Without a further separator, end is npos and substr stops at the end of the text, so "a,"
    // gives "a" and an empty part.
    auto part = text.substr(start, end - start);
    if (keepEmpty || !part.empty()) parts.emplace_back(part);
  }
  return parts;
}

std::string Strings::Join(const std::vector<std::string>& parts, std::string_view separator) {
  std::string text;
  for (auto& part : parts) {
    if (&part != &parts.front()) text += separator;
    text += part;
  }
  return text;
}

std::string_view Strings::Trim(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n\v\f";
  size_t start = text.find_first_not_of(blanks);
  return start == text.npos ? "" : text.substr(start, text.find_last_not_of(blanks) - start + 1);
}

std::string Strings::Replace(std::string_view text, std::string_view from, std::string_view to) {
  // Matches do not overlap and `to` is not searched again: "aaa" with "aa" replaced by "b" gives
  // "ba".
  return from.empty() ? std::string(text) : Join(Split(text, from), to);
}

bool Strings::Parse(std::string_view text, int& result) { return ParseNumber(text, result); }
bool Strings::Parse(std::string_view text, int64_t& result) { return ParseNumber(text, result); }
bool Strings::Parse(std::string_view text, float& result) { return ParseNumber(text, result); }
bool Strings::Parse(std::string_view text, double& result) { return ParseNumber(text, result); }
