#pragma once

#include "engine/storage/Resources.h"

// The versions of the outside services' libraries by their names, for the debug panel.
namespace PluginsConfig {
inline Json Versions() { return Resources::Json("prefabs/PluginsConfig"); }
}  // namespace PluginsConfig
