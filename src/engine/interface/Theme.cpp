#include "engine/interface/Theme.h"

#include "engine/drawing/Pictures.h"
#include "engine/drawing/RichText.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"

namespace {
constexpr std::string_view DefaultTheme = "Skeuomorphic";
using Palette = std::map<std::string, Color, std::less<>>;

std::string theme(DefaultTheme);

const Palette& FindPalette(std::string_view name) {
  static std::map<std::string, Palette, std::less<>> palettes;
  if (auto known = palettes.find(name); known != palettes.end()) return known->second;
  Palette& palette = palettes[std::string(name)];
  Json colors = Resources::Json("themes/" + std::string(name) + "/palette");
  for (auto& [key, value] : colors.Members()) {
    if (auto color = ReadColor(value.AsText()))
      palette[key] = *color;
    else
      Log::Error("the palette of " + std::string(name) + " has no colour for " + key);
  }
  return palette;
}
}  // namespace

void Theme::Set(std::string_view name) {
  if (name.empty()) name = DefaultTheme;
  if (theme == name) return;
  theme = name;
  Pictures::SetTheme(name);
  Templates::Forget();
}

const std::string& Theme::Name() { return theme; }

std::optional<Color> Theme::FindColor(std::string_view name) {
  for (std::string_view place : {std::string_view(theme), DefaultTheme}) {
    const Palette& palette = FindPalette(place);
    if (auto found = palette.find(name); found != palette.end()) return found->second;
  }
  return {};
}

void Field<Color>::Read(const Json& value, Color& field, const Links&) {
  std::optional<Color> color = Theme::FindColor(value.AsText());
  if (!color) color = ReadColor(value.AsText());
  if (color)
    field = *color;
  else
    Log::Error("there is no colour \"" + value.AsText() + "\"");
}

Json Field<Color>::Write(const Color& field) {
  auto part = [](float value) { return unsigned(std::lround(std::clamp(value, 0.f, 1.f) * 255)); };
  char text[10];
  std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", part(field.r), part(field.g), part(field.b), part(field.a));
  return std::string(text);
}
