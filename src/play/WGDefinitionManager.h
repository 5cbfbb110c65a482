#pragma once

#include <string>

// Shows what words mean.
class WGDefinitionManager {
 public:
  static void DisplayDefinition(const std::string& /*word*/, bool /*flyout*/ = false) {}
};
