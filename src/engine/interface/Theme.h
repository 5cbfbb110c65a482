#pragma once

#include <string>
#include <string_view>

// The look that is chosen: which pictures and colours count.
namespace Theme {
// Templates loaded from now on are in its colours; objects that are already there stay as they are. An empty name means
// the default theme.
void Set(std::string_view name);
const std::string& Name();
}  // namespace Theme
