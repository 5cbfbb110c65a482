/*
 * Turns a layer's name into its index in Layers; an empty name gives 0 silently, an unknown one
 * logs only once.
 */
#include "engine/interface/Layers.h"

#include <set>

#include "engine/log/Log.h"

int LayerIndex(std::string_view name) {
  auto layer = std::find(std::begin(Layers), std::end(Layers), name);
  if (layer != std::end(Layers)) return int(layer - std::begin(Layers));
  static std::set<std::string, std::less<>> unknown;
  if (!name.empty() && unknown.emplace(name).second) Log::Error("there is no layer \"" + std::string(name) + "\"");
  return 0;
}
