/*
 * Holds the name of the current theme, passes each change on to pictures, colours and templates,
 * and reads and writes colour fields as text.
 */
#include "engine/interface/Theme.h"

#include "engine/drawing/Colors.h"
#include "engine/drawing/Pictures.h"
#include "engine/objects/Templates.h"

namespace {
const std::string DefaultTheme = "Skeuomorphic";
std::string theme = DefaultTheme;
}  // namespace

void Theme::Set(std::string_view name) {
  if (name.empty()) name = DefaultTheme;
  // Choosing the current theme again must not make the templates forget what they hold.
  if (theme == name) return;
  theme = name;
  Pictures::SetTheme(name);
  Colors::SetTheme(name);
  Templates::Forget();
}

const std::string& Theme::Name() { return theme; }

void Field<Color>::Read(const Json& value, Color& field, const Links&) {
  if (std::optional<Color> color = Colors::Find(value.AsText()))
    field = *color;
  else
    Log::Error("there is no colour \"" + value.AsText() + "\"");
}

Json Field<Color>::Write(const Color& field) {
  // Clamped first, so that each part fits two hex digits: 0.5 gives 127.5, rounded to 128, written
  // 80.
  auto part = [](float value) { return unsigned(std::lround(std::clamp(value, 0.f, 1.f) * 255)); };
  char text[10];
  std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", part(field.r), part(field.g), part(field.b), part(field.a));
  return std::string(text);
}
