/*
 * Finds the colour for a text, be it a number such as #ff8000 or a name. Names are looked up in
 * the current theme's palette, then in the default theme's, and last among the usual names, so a
 * theme can give "red" a meaning of its own. Palettes are read when first needed and kept, and
 * SetTheme only changes which one Find asks first.
 */
#include "engine/drawing/Colors.h"

#include <charconv>

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"

namespace {
// Red in the highest byte and alpha in the lowest, as FromBits takes them apart; Bitmap's pixels
// have alpha on top.
constexpr std::pair<std::string_view, uint32_t> UsualNames[] = {
    {"aqua", 0x00ffffff},    {"black", 0x000000ff},    {"blue", 0x0000ffff},      {"brown", 0xa52a2aff},
    {"cyan", 0x00ffffff},    {"darkblue", 0x0000a0ff}, {"fuchsia", 0xff00ffff},   {"gray", 0x808080ff},
    {"green", 0x008000ff},   {"grey", 0x808080ff},     {"lightblue", 0xadd8e6ff}, {"lime", 0x00ff00ff},
    {"magenta", 0xff00ffff}, {"maroon", 0x800000ff},   {"navy", 0x000080ff},      {"olive", 0x808000ff},
    {"orange", 0xffa500ff},  {"purple", 0x800080ff},   {"red", 0xff0000ff},       {"silver", 0xc0c0c0ff},
    {"teal", 0x008080ff},    {"white", 0xffffffff},    {"yellow", 0xffff00ff},
};

using Palette = std::map<std::string, Color, std::less<>>;
const std::string DefaultTheme = "Skeuomorphic";
std::string theme = DefaultTheme;

Color FromBits(uint32_t value) {
  auto part = [&](int shift) { return (value >> shift & 255) / 255.0f; };
  return {part(24), part(16), part(8), part(0)};
}

std::optional<Color> FromNumber(std::string_view text) {
  uint32_t value = 0;
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
  auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
  // from_chars stops at the first character that is no digit without calling it an error, so
  // "#12345x" is caught only by the end.
  if (error != std::errc{} || end != text.data() + text.size()) return {};
  // Six digits leave the upper byte free, so #ff8000 can move up and take full alpha: 0xff8000ff.
  return FromBits(text.size() == 7 ? value << 8 | 0xff : value);
}

const Palette& FindPalette(const std::string& name) {
  static std::map<std::string, Palette> palettes;
  std::string path = Resources::Nearest("themes/" + name + "/palette");
  // Kept by path and not by name, so themes that lead to the same file share one palette.
  // References to it stay good, because a map does not move its entries when it grows.
  if (auto known = palettes.find(path); known != palettes.end()) return known->second;
  Palette& palette = palettes[path];
  Json colors = Resources::Json(path);
  for (auto& [key, value] : colors.Members()) {
    // A bad entry is reported and left out, and Find goes on to the next place for it. As the
    // palette is kept, the message comes once.
    if (auto color = FromNumber(value.AsText()))
      palette[key] = *color;
    else
      Log::Error("the palette of " + name + " has no colour for " + key);
  }
  return palette;
}
}  // namespace

void Colors::SetTheme(std::string_view name) { theme = name.empty() ? DefaultTheme : std::string(name); }

std::optional<Color> Colors::Find(std::string_view text) {
  if (auto color = FromNumber(text)) return color;
  // With the default theme chosen both rounds ask the same palette, which costs a second lookup
  // and changes nothing.
  for (const std::string& place : {theme, DefaultTheme}) {
    const Palette& palette = FindPalette(place);
    if (auto found = palette.find(text); found != palette.end()) return found->second;
  }
  auto usual = std::find_if(std::begin(UsualNames), std::end(UsualNames), [&](auto& c) { return c.first == text; });
  return usual == std::end(UsualNames) ? std::nullopt : std::optional(FromBits(usual->second));
}
