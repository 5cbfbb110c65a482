#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/values/Geometry.h"

// The look that is chosen: which pictures, colours and templates count.
namespace Theme {
// Templates loaded from now on are in its colours; objects that are already there stay as they are.
void Set(std::string_view name);
const std::string& Name();

// A colour of resources/themes/<Theme>/palette.json, such as "gold", or of the default theme's.
std::optional<Color> FindColor(std::string_view name);
}  // namespace Theme
