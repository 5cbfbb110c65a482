#pragma once

#include <string>

#include "engine/objects/Component.h"

// Downloads what the title does not come with. A bundle that has arrived is a folder among the resources.
class DLCManager : public Component {
 public:
  static bool IsAssetAvailable(const std::string& /*bundle*/) { return false; }
  static std::string GetBundle(const std::string& bundle) { return "bundles/" + bundle; }
};
