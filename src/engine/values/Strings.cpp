#include "engine/values/Strings.h"

namespace {
constexpr char32_t replacement = 0xFFFD;

// How many bytes the character at `at` has; 0 when they are not UTF-8 (too long a form, a surrogate, cut off…).
int Decode(std::string_view text, size_t at, char32_t& character) {
  auto first = static_cast<unsigned char>(text[at]);
  if (first < 0x80) return character = first, 1;
  int length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
  if (first < 0xC2 || first > 0xF4 || at + length > text.size()) return 0;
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
}  // namespace

char32_t Strings::Next(std::string_view text, size_t& at) {
  char32_t character = replacement;
  int length = Decode(text, at, character);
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
