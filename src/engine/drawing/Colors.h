#pragma once

#include <optional>
#include <string_view>

#include "engine/values/Geometry.h"

// Colours as templates and texts write them.
namespace Colors {
// "#RRGGBB", "#RRGGBBAA", a name from the theme's palette (resources/themes/<Theme>/palette.json, then the default
// theme's), or one of the usual names.
std::optional<Color> Find(std::string_view text);
void SetTheme(std::string_view name);
}  // namespace Colors
