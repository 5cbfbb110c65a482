#pragma once

#include <string>
#include <string_view>

#include "engine/drawing/Picture.h"

// The game's pictures by name: the current theme's first, then the default theme's.
namespace Pictures {
// Forgets all pictures and begins to read the new theme's. Those still shown stay alive until their holders let go.
void SetTheme(std::string_view theme);

// A picture of the theme, or a background of that name. Empty, with one log line, when there is none.
Picture Find(std::string_view name);
bool Has(std::string_view name);
}  // namespace Pictures
